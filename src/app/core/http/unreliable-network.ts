import { HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { concatMap, delay, map, Observable, of, ReplaySubject, tap, throwError, timer } from 'rxjs';
import type { Random } from '../../../../sandbox/random.ts';

type Answer = Observable<HttpResponse<string>>;

/** The smallest step of time, in milliseconds. */
export const stepMs = 500;
/** How many beats a request or an answer may take. */
const trips = [0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 3, 5, 15];

/** Requests and answers take their time, and some are lost. What has been sent arrives, whoever waits for it. */
export class UnreliableNetwork {
  readonly #random: Random;
  isUnreliable = true;
  /** How many requests are under way. */
  pending = 0;

  /** Some `blank` answers lack their body. */
  constructor(
    random: Random,
    readonly dropsBodies = false,
  ) {
    this.#random = random;
  }

  send(answer: Answer, url: string): Answer {
    const fate = this.isUnreliable ? this.#random.between(1, 30) : 0;
    const failure = throwError(() => new HttpErrorResponse({ status: fate === 1 ? 0 : 500, url }));
    const arrived = new ReplaySubject<HttpResponse<string>>();
    this.pending += 1;
    timer(this.#trip())
      .pipe(
        concatMap(() => (fate === 1 ? failure : answer)),
        delay(this.#trip()),
        concatMap((reply) => (fate === 2 ? failure : of(reply))),
        map((reply) => (fate === 3 && this.dropsBodies ? reply.clone({ body: '' }) : reply)),
        tap({ finalize: () => (this.pending -= 1) }),
      )
      .subscribe(arrived);
    return arrived;
  }

  #trip(): number {
    return stepMs * (this.isUnreliable ? this.#random.pick(trips) : 1);
  }
}
