import { Directive, effect, inject, Injector } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { injectPage } from '../../platform/page';
import { attempt } from '../attempt';
import { LogService } from '../log.service';
import { telemetry } from '../telemetry';
import { describeElement } from './describe-element';

type TrackingEventTypes = 'ValidationError' | 'ValidationSuccess' | 'ValidationPending' | 'Click';

/** The telemetry data of an event in a form. */
interface FormTrackingSource {
  sourceElementType?: string;
  sourceElementDescriptor: string;
  eventType?: TrackingEventTypes;
  /** The errors as JSON, such as `{"required":true}`. */
  errors?: string;
}

/** Reports validation results and clicks in the forms of a page. The page registers its forms with `trackForm`. */
@Directive({ host: { '(click)': 'onClick($event)' } })
export abstract class TrackedPage {
  readonly #log = inject(LogService);
  readonly #page = injectPage();
  readonly #injector = inject(Injector);
  #clickTypes: readonly string[] = [];

  /**
   * Reports fields that were changed or left: an invalid field after every change, a valid one only once until it becomes
   * invalid. `isPending` returns whether the server is still validating a field.
   */
  trackForm(
    form: Iterable<[string, FieldTree<unknown>]>,
    isPending: (name: string) => boolean = () => false,
  ): void {
    for (const [name, field] of form) this.#trackField(name, field, () => isPending(name));
  }

  /** The kinds of elements whose clicks are reported, such as "button". */
  setOnClickTrackedElementTypes(types: readonly string[]): void {
    this.#clickTypes = types.map((type) => type.toUpperCase());
  }

  /** The errors of a field by the names that reports use. Must not contain the text that the customer has typed. */
  protected reportedErrors(_field: string, kinds: readonly string[]): Record<string, unknown> {
    return Object.fromEntries(kinds.map((kind) => [kind, true]));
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

  #trackField(key: string, field: FieldTree<unknown>, isPending: () => boolean): void {
    /** The errors in the last report, and the invalid value. */
    let reported: readonly [errors?: string, value?: unknown] | undefined;
    effect(
      () => {
        const { dirty, touched, errors, value } = field();
        // A form that has been sent is emptied, which is no error of the customer.
        if ((!dirty() && !touched()) || this.#page.isDone) return;
        const kinds = errors().map(({ kind }) => kind);
        const found = kinds.length ? JSON.stringify(this.reportedErrors(key, kinds)) : undefined;
        const checked = found ? value() : undefined;
        if (reported && reported[0] === found && reported[1] === checked) return;
        reported = [found, checked];
        const eventType = found ? 'ValidationError' : isPending() ? 'ValidationPending' : 'ValidationSuccess';
        this.#send({ sourceElementDescriptor: key, eventType, errors: found });
      },
      { injector: this.#injector },
    );
  }

  #send(event: FormTrackingSource): void {
    const source = { sourcePage: this.#page.name, ...event };
    attempt(() => telemetry()?.trackEvent('FormTrackingEvent', source));
    this.#log.log(`FormTrackingEvent: ${JSON.stringify(source)}`);
  }
}
