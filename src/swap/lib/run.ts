/** State machine of a swap: a run and an event give the next state and the tasks to do. No side effects here. */
import type { SwapRun, SwapSending, SwapStatus, SwapStepStatus, SwapStepTx } from '#/foundation/records/swap';

type StepEvent =
  /** Its transaction was broadcast, whatever becomes of it. */
  | { is: 'sent'; step: number; txHash: string }
  /** Its transaction was reverted. The backend tells how the step ends. */
  | { is: 'reverted'; step: number; txHash: string }
  /** Its transaction was never sent, or can't arrive any more. */
  | { is: 'failed'; step: number }
  /** It was too old to be signed. */
  | { is: 'expired'; step: number }
  /** The backend reported its status. */
  | { is: 'reported'; step: number; status: SwapStatus; sending?: SwapSending };

export type SwapEvent =
  /** The route's steps have loaded, with their gas checked; or it was checked again. */
  | { is: 'loaded'; steps: readonly SwapStepTx[] }
  /** The route has no steps. */
  | { is: 'refused' }
  /** The user confirmed the steps on the screen. */
  | { is: 'confirmed'; time: number }
  /** The user has seen the status. This counts only after the end. */
  | { is: 'seen' }
  | StepEvent;

export type SwapTask =
  | { do: 'load' }
  | { do: 'send'; step: number }
  | { do: 'record' | 'watch'; step: number; txHash: string };

interface Move {
  run: SwapRun;
  tasks: readonly SwapTask[];
}

export type SwapChoice = Pick<SwapRun, 'route' | 'fromToken' | 'toToken' | 'wallet'>;

/** A new run for a route that was just chosen, or is tried again. */
export const newRun = (id: number, { route, fromToken, toToken, wallet }: SwapChoice): SwapRun => ({
  id,
  route,
  fromToken,
  toToken,
  wallet,
  state: 'loading',
  steps: [],
  current: 0,
  statuses: [],
});

const move = (run: SwapRun, ...tasks: SwapTask[]): Move => ({ run, tasks });

export const isLowOnGas = ({ steps }: Pick<SwapRun, 'steps'>): boolean => steps.some(({ lowBalance }) => lowBalance);

/** Whether no other swap can start now. One that waits for the user's confirmation blocks none, even half-way. */
export const blocksNewSwap = (run: SwapRun | null): boolean =>
  Boolean(run?.startTime && !run.isSeen && run.state !== 'ready');

/** Returns the next state and tasks. Idempotent: an answer that comes twice changes nothing. */
export function next(run: SwapRun, event: SwapEvent): Move {
  const { state, current } = run;
  switch (event.is) {
    case 'loaded': {
      if (state !== 'loading' && state !== 'ready') return move(run);
      // Completed steps stay as they were.
      const steps = [...run.steps.slice(0, current), ...event.steps.slice(current)];
      return steps.length > current ? move({ ...run, state: 'ready', steps }) : next(run, { is: 'refused' });
    }
    case 'refused':
      return state === 'loading' ? move({ ...run, state: run.startTime ? 'failed' : 'refused' }) : move(run);
    case 'confirmed':
      if (state !== 'ready' || isLowOnGas(run)) return move(run);
      return start({ ...run, state: 'running', startTime: run.startTime ?? event.time, isSeen: false });
    case 'seen':
      return move((state === 'failed' || state === 'done') && !run.isSeen ? { ...run, isSeen: true } : run);
    case 'reverted': {
      // A revert can be reported after the swap has ended.
      const isKnown = run.statuses[event.step]?.txHash === event.txHash;
      const { run: sent, tasks } = isKnown ? move(run) : next(run, { ...event, is: 'sent' });
      const statuses = sent.statuses.map((one) => (one.txHash === event.txHash ? { ...one, isReverted: true } : one));
      return { run: { ...sent, statuses }, tasks };
    }
    case 'sent':
    case 'failed':
    case 'expired':
    case 'reported':
      return state === 'running' && event.step === current ? nextOfStep(run, event) : move(run);
  }
}

function nextOfStep(run: SwapRun, event: Exclude<StepEvent, { is: 'reverted' }>): Move {
  const { current, steps } = run;
  const known = run.statuses[current];
  switch (event.is) {
    case 'sent': {
      if (known?.status !== 'SENDING') return move(run);
      const { txHash } = event;
      const sent = withStatus(run, { status: 'PENDING', txHash });
      const watch: SwapTask = { do: 'watch', step: current, txHash };
      return isGiven(run, current) ? move(sent, watch, { do: 'record', step: current, txHash }) : move(sent, watch);
    }
    case 'failed':
      return move({ ...withStatus(run, { status: 'FAILED' }), state: 'failed' });
    case 'expired':
      if (known?.status !== 'SENDING') return move(run);
      return move({ ...run, state: 'loading', statuses: run.statuses.slice(0, current) }, { do: 'load' });
    case 'reported': {
      if (known?.status !== 'PENDING') return move(run);
      const reported = withStatus(run, { ...known, status: event.status, sending: event.sending });
      if (event.status === 'PENDING') return move(reported);
      if (event.status !== 'DONE') return move({ ...reported, state: 'failed' });
      const after = { ...reported, current: current + 1 };
      return after.current < steps.length ? start(after) : move({ ...after, state: 'done' });
    }
  }
}

/** The only place where a step is sent off to be signed. */
const start = (run: SwapRun): Move => move(withStatus(run, { status: 'SENDING' }), { do: 'send', step: run.current });

const withStatus = (run: SwapRun, status: SwapStepStatus): SwapRun => ({
  ...run,
  statuses: [...run.statuses.slice(0, run.current), status],
});

/**
 * Whether a step spends the user's own coins, not those from an earlier step. Only such steps are recorded in the
 * history.
 */
export function isGiven({ steps, route }: Pick<SwapRun, 'steps' | 'route'>, step: number): boolean {
  const { chainId, symbol = '' } = steps[step]?.fromToken ?? {};
  return chainId === route.fromToken.chainId && symbol.toUpperCase() === route.fromToken.symbol.toUpperCase();
}
