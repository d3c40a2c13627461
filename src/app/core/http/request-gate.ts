import type { HttpInterceptorFn } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import { from, switchMap } from 'rxjs';

/** Delays all requests while the application checks which customer is logged in. */
@Service()
export class RequestGate {
  #closed: Promise<unknown> | undefined;

  get isClosed(): boolean {
    return this.#closed !== undefined;
  }

  closeUntil(settled: Promise<unknown>): void {
    const open = () => {
      if (this.#closed === closed) this.#closed = undefined;
    };
    const closed: Promise<void> = settled.then(open, open);
    this.#closed = closed;
  }

  /** Resolves when requests may be sent. The loop is needed because the gate may have been closed again meanwhile. */
  async opened(): Promise<void> {
    while (this.#closed) await this.#closed;
  }
}

export const waitAtGate: HttpInterceptorFn = (request, next) => {
  const gate = inject(RequestGate);
  return gate.isClosed ? from(gate.opened()).pipe(switchMap(() => next(request))) : next(request);
};
