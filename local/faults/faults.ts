import type { Answer } from '../httpServer.ts';
import { fits, whatIsAsked, type Asked, type FaultTarget } from './asked.ts';
import { refusal, refusedCalls, type Refusal } from './refusal.ts';

export type Fault = FaultTarget & {
  /** Number of answers that it affects; undefined means all until `clear`. */
  readonly times?: number;
} & (
    | { readonly kind: 'delay'; /** Without it, the answer waits for `clear`. */ readonly ms?: number }
    /** The connection closes without an answer. */
    | ({ readonly kind: 'drop' } & Pick<Refusal, 'tookEffect'>)
    /** Another answer instead of the real one. */
    | ({ readonly kind: 'refuse' } & Refusal)
    /** The service gets the request twice, as from a proxy that retries. The second answer is returned. */
    | { readonly kind: 'double' }
    /** The answer is sent after the next one that matches. */
    | { readonly kind: 'reorder' }
  );

export interface Faults {
  add(fault: Fault): void;
  /** Ends all faults, and sends the answers that they have held back. */
  clear(): void;
}

/** Fault injection: applies the active faults to all answers, except those of the switchboard itself. */
export function injectFaults(answer: Answer): { faults: Faults; answer: Answer } {
  let active: { readonly fault: Fault; left: number }[] = [];
  let held: { readonly until?: FaultTarget; readonly release: () => void }[] = [];

  /** Resolves once another matching answer has been sent, or at `clear`. */
  const another = (until?: FaultTarget) => new Promise<void>((release) => held.push({ until, release }));
  const release = (free: typeof held) => {
    held = held.filter((one) => !free.includes(one));
    for (const one of free) one.release();
  };
  const take = (asked: Asked): Fault | undefined => {
    const found = active.find(({ fault }) => fits(fault, asked));
    if (found && --found.left <= 0) active = active.filter((one) => one !== found);
    return found?.fault;
  };

  return {
    faults: {
      add: (fault) => void active.push({ fault, left: fault.times ?? Infinity }),
      clear() {
        active = [];
        release(held);
      },
    },
    async answer(request, sent) {
      const { pathname } = new URL(request.url);
      if (active.length + held.length === 0 || pathname.startsWith('/switchboard')) return answer(request, sent);

      const asked = await whatIsAsked(request);
      void sent.then(() => release(held.filter(({ until }) => until && fits(until, asked))));
      const truly = () => answer(request.clone(), sent);
      const fault = take(asked);
      switch (fault?.kind) {
        case undefined:
          return truly();
        case 'delay': {
          const later = fault.ms === undefined ? another() : new Promise((resolve) => setTimeout(resolve, fault.ms));
          const response = await truly();
          await later;
          return response;
        }
        case 'reorder': {
          const later = another(fault);
          const response = await truly();
          await later;
          return response;
        }
        case 'double':
          await truly();
          return truly();
        case 'drop':
          if (fault.tookEffect) await truly();
          return Response.error();
        case 'refuse':
          if (fault.rpc && fault.status === undefined) {
            return refusedCalls(fault, fault.rpc, asked, (calls) =>
              answer(new Request(request, { method: 'POST', body: JSON.stringify(calls) }), sent),
            );
          }
          if (fault.tookEffect) await truly();
          return refusal(fault, asked);
      }
    },
  };
}
