import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { concatMap, delay, map, Observable, of, ReplaySubject, tap, throwError, timer } from 'rxjs';
import type { Random } from '../../../../sandbox/random.ts';

type Answer = Observable<HttpResponse<string>>;

/** The unit of all delays, in milliseconds. */
export const stepMs = 500;
/** The possible delays of a request or a reply, in units of `stepMs`. */
const delays = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 3, 5, 15];

/**
 * Delays requests and replies, and drops some of them. A request reaches the server even if the caller unsubscribes.
 */
export class UnreliableNetwork {
  readonly #random: Random;
  isUnreliable = true;
  /** The number of pending requests. */
  pending = 0;

  /** `dropsBodies`: some replies arrive without their body. */
  constructor(
    random: Random,
    readonly dropsBodies = false,
  ) {
    this.#random = random;
  }

  send(answer: Answer, url: string): Answer {
    const fault = this.isUnreliable ? this.#random.between(1, 30) : 0;
    const failure = throwError(() => new HttpErrorResponse({ status: fault === 1 ? 0 : 500, url }));
    const arrived = new ReplaySubject<HttpResponse<string>>();
    this.pending += 1;
    timer(this.#delayMs())
      .pipe(
        concatMap(() => (fault === 1 ? failure : answer)),
        delay(this.#delayMs()),
        concatMap((reply) => (fault === 2 ? failure : of(reply))),
        map((reply) => (fault === 3 && this.dropsBodies ? reply.clone({ body: '' }) : reply)),
        tap({ finalize: () => (this.pending -= 1) }),
      )
      .subscribe(arrived);
    return arrived;
  }

  #delayMs(): number {
    return stepMs * (this.isUnreliable ? this.#random.pick(delays) : 1);
  }
}
