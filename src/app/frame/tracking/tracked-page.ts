import { Directive, inject } from '@angular/core';
import type { AbstractControl, FormGroup, ValidationErrors } from '@angular/forms';
import { injectPage } from '../../platform/page';
import { attempt } from '../attempt';
import { LogService } from '../log.service';
import { telemetry } from '../telemetry';
import { describeElement } from './describe-element';

type TrackingEventTypes = 'ValidationError' | 'ValidationSuccess' | 'ValidationPending' | 'Click';

/** What telemetry gets to know when something happens in a form. */
interface FormTrackingSource {
  sourceElementType?: string;
  sourceElementDescriptor: string;
  eventType?: TrackingEventTypes;
  errors?: string;
}

const eventTypes: Partial<Record<string, TrackingEventTypes>> = {
  INVALID: 'ValidationError',
  VALID: 'ValidationSuccess',
  PENDING: 'ValidationPending',
};

interface TrackedForm {
  form: FormGroup;
  /** The errors last reported for a control; one that is missing here was not reported yet. */
  reported: Map<string, ValidationErrors | null>;
}

/** Reports how the customer gets on with the forms of a page, which names them with `trackForm`. */
@Directive({ host: { '(focusout)': 'onFocusout()', '(click)': 'onClick($event)' } })
export abstract class TrackedPage {
  readonly #log = inject(LogService);
  readonly #sourcePage = injectPage().name;
  readonly #forms = new Map<string, TrackedForm>();
  #clickTypes: readonly string[] = [];

  trackForm(form: FormGroup, name: string): void {
    if (this.#forms.has(name)) this.#log.error(`Form ${name} is already tracked`);
    const tracked: TrackedForm = { form, reported: new Map() };
    this.#forms.set(name, tracked);
    for (const [key, control] of Object.entries(form.controls)) {
      control.statusChanges.subscribe(() => this.#check(tracked, key, control));
    }
  }

  /** The kinds of elements whose clicks are reported, such as "button". */
  setOnClickTrackedElementTypes(types: readonly string[]): void {
    this.#clickTypes = types.map((type) => type.toUpperCase());
  }

  /** Catches the fields that were visited and left as they were. */
  protected onFocusout(): void {
    for (const tracked of this.#forms.values()) {
      for (const [key, control] of Object.entries(tracked.form.controls)) {
        if (!tracked.reported.has(key)) this.#check(tracked, key, control);
      }
    }
  }

  protected onClick({ target }: Event): void {
    const element = target as Element;
    const sourceElementType = element.tagName.toUpperCase();
    if (!this.#clickTypes.includes(sourceElementType)) return;
    this.#send({
      sourceElementType,
      sourceElementDescriptor: describeElement(element),
      eventType: 'Click',
    });
  }

  #check({ reported }: TrackedForm, key: string, control: AbstractControl): void {
    const { dirty, touched, errors, status } = control;
    if (!(dirty || touched) || reported.get(key) === errors) return;
    reported.set(key, errors);
    this.#send({
      sourceElementDescriptor: key,
      eventType: eventTypes[status],
      errors: errors ? JSON.stringify(errors, withoutTypedText) : undefined,
    });
  }

  #send(event: FormTrackingSource): void {
    const source = { sourcePage: this.#sourcePage, ...event };
    attempt(() => telemetry()?.trackEvent('FormTrackingEvent', source));
    this.#log.log(`FormTrackingEvent: ${JSON.stringify(source)}`);
  }
}

/** A failed pattern tells its rule, and with it what the customer typed: a phone number, a document. */
function withoutTypedText(name: string, value: unknown): unknown {
  return name === 'actualValue' ? undefined : value;
}
