import { Directive, effect, inject, Injector } from '@angular/core';
import type { FieldTree } from '@angular/forms/signals';
import { injectPage } from '../../platform/page';
import { attempt } from '../attempt';
import { LogService } from '../log.service';
import { telemetry } from '../telemetry';
import { describeElement } from './describe-element';

type TrackingEventTypes = 'ValidationError' | 'ValidationSuccess' | 'Click';

/** What telemetry gets to know when something happens in a form. */
interface FormTrackingSource {
  sourceElementType?: string;
  sourceElementDescriptor: string;
  eventType?: TrackingEventTypes;
  errors?: string;
}

/** Reports how the customer gets on with the forms of a page, which names them with `trackForm`. */
@Directive({ host: { '(click)': 'onClick($event)' } })
export abstract class TrackedPage {
  readonly #log = inject(LogService);
  readonly #sourcePage = injectPage().name;
  readonly #injector = inject(Injector);
  #clickTypes: readonly string[] = [];

  /** Each field is reported when it is left or changed, and again when something else is wrong with it. */
  trackForm(form: Iterable<[string, FieldTree<unknown>]>): void {
    for (const [name, field] of form) this.#trackField(name, field);
  }

  /** The kinds of elements whose clicks are reported, such as "button". */
  setOnClickTrackedElementTypes(types: readonly string[]): void {
    this.#clickTypes = types.map((type) => type.toUpperCase());
  }

  /** Catches the fields that were visited and left as they were. */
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

  #trackField(key: string, field: FieldTree<unknown>): void {
    let reported: string | undefined;
    effect(
      () => {
        const { dirty, touched, errors } = field();
        if (!dirty() && !touched()) return;
        const kinds = errors().map(({ kind }) => kind);
        const eventType = kinds.length ? 'ValidationError' : 'ValidationSuccess';
        const report = [eventType, ...kinds].join();
        if (report === reported) return;
        reported = report;
        // The kinds alone: what the customer has typed is nobody else's business.
        this.#send({ sourceElementDescriptor: key, eventType, errors: kinds.join() || undefined });
      },
      { injector: this.#injector },
    );
  }

  #send(event: FormTrackingSource): void {
    const source = { sourcePage: this.#sourcePage, ...event };
    attempt(() => telemetry()?.trackEvent('FormTrackingEvent', source));
    this.#log.log(`FormTrackingEvent: ${JSON.stringify(source)}`);
  }
}
