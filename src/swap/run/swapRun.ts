/**
 * Runs the current swap, whichever screen is open. The state machine in `lib/run.ts` says what to do next, this file
 * does it. Screens read the run from the state store.
 */
import { authToken, currentTexts, supportedChain } from '#/foundation/appState';
import { ChainType } from '#/foundation/enums';
import type { SwapRun, SwapStepTx } from '#/foundation/records/swap';
import { eventSend } from '#/foundation/services/useAnalytics';
import { setSwapRun } from '#/foundation/store/sections/swapService';
import { stateStore } from '#/foundation/store/stateStore';
import { createAlone } from '#/foundation/timing/alone';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import { say } from '#/platform/say';
import { recordTx } from '#/send/recordTx';
import { authorise } from '#/vault/authorise';
import { outcomeOf } from '../lib/headline';
import { refusalText } from '../lib/refusals';
import { blocksNewSwap, isLowOnGas, newRun, next, type SwapChoice, type SwapEvent, type SwapTask } from '../lib/run';
import { getSwapTxs, getSwapTxStatus } from '../swapAPI';
import { checkGas } from './checkGas';
import { familyOf } from './familyOf';
import { givenOf } from './givenOf';
import { pace } from './pace';
import { sendStep } from './sendStep';

const current = () => stateStore.getState().swapService;
const put = (run: SwapRun | null) => stateStore.dispatch(setSwapRun(run));

let runs = 0;
function begin(choice: SwapChoice): void {
  const run = newRun(++runs, choice);
  put(run);
  void load(run);
}

/** Starts a swap and loads its steps. Returns false, and does nothing, while another swap is in progress. */
export function startSwap(choice: SwapChoice): boolean {
  if (blocksNewSwap(current().run)) return false;
  begin(choice);
  return true;
}

const alone = createAlone();

/** Starts the swap with the steps on the screen, once the user has authorised it. */
export const confirmSwap = () =>
  alone(async () => {
    const { run } = current();
    if (run?.state !== 'ready' || isLowOnGas(run) || !(await authorise())) return;
    happened(run, { is: 'confirmed', time: Date.now() });
  });

/** Checks the gas again for a swap that lacked some: the wallet may have got it meanwhile. */
export async function checkGasAgain(): Promise<void> {
  const { run } = current();
  if (run?.state !== 'ready' || !isLowOnGas(run)) return;
  const steps = await checkGas(run, run.steps);
  // Otherwise there may be newer steps.
  if (current().run === run) happened(run, { is: 'loaded', steps });
}

/** Restarts a failed swap with new steps. */
export function retrySwap(): void {
  const { run } = current();
  if (run?.state === 'failed') begin(run);
}

/** Call it when the user has seen the status. */
export function seeSwap(): void {
  const { run } = current();
  if (run) happened(run, { is: 'seen' });
}

/** The user leaves the swap. One that has started stays until he has seen its end. */
export function leaveSwap(): void {
  if (!current().swapInProgress) put(null);
}

/** Applies an event to its run. Ignored if another run has taken its place. */
function happened({ id }: SwapRun, event: SwapEvent): void {
  const { run } = current();
  if (run?.id !== id) return;
  const move = next(run, event);
  if (move.run !== run) put(move.run);
  for (const task of move.tasks) perform(move.run, task);
  const texts = currentTexts();
  const outcome = outcomeOf(move.run, texts);
  // Screen readers announce the end on any screen.
  if (outcome && outcome !== outcomeOf(run, texts)) say(outcome);
}

function perform(run: SwapRun, task: SwapTask): void {
  if (task.do === 'load') {
    void load(run);
    return;
  }
  const { step } = task;
  const stepTx = run.steps[step];
  if (!stepTx) return;
  if (task.do === 'send') void sendStep(run, stepTx, (news) => happened(run, { ...news, step }));
  else if (task.do === 'record') record(run, stepTx, task.txHash);
  else watch(run, step, stepTx, task.txHash);
}

const mostTries = 5;

/** After the first payment, failed requests are retried: in a new swap the user would pay the first step twice. */
async function stepsOf(run: SwapRun): ReturnType<typeof getSwapTxs> {
  for (let tries = 1; ; tries++) {
    const reply = await getSwapTxs(run.route, authToken());
    if (reply || !run.startTime || tries === mostTries || current().run?.id !== run.id) return reply;
    await delayCode(pace.again);
  }
}

async function load(run: SwapRun): Promise<void> {
  const reply = await stepsOf(run);
  const texts = currentTexts();
  if (typeof reply === 'object') {
    const steps = await checkGas(run, reply);
    if (current().run?.id === run.id && isLowOnGas({ steps })) showToast(texts.low_balance_destination, 'long');
    happened(run, { is: 'loaded', steps });
  } else {
    if (current().run?.id === run.id) showToast(refusalText(reply, run, texts), 'long');
    happened(run, { is: 'refused' });
  }
}

/**
 * Adds a payment to history and analytics, in the background. On EVM chains and Solana, the history entry is stored
 * when the step is signed.
 */
function record(run: SwapRun, step: SwapStepTx, txHash: string): void {
  const given = givenOf(run, step);
  if (familyOf(step.fromToken.chainId) === ChainType.BTC) void recordTx({ ...given, txHash });
  const { from, to, amountSent: amount, token } = given;
  eventSend({ type: 'SWAP', params: { from, to, amount, symbol: token.symbol.toUpperCase() } });
}

/** Polls the backend for the status of a sent step until it has ended. */
function watch(run: SwapRun, step: number, { protocol, swapId, ...tx }: SwapStepTx, txHash: string): void {
  const coinType = (chainId: number) => supportedChain(chainId)?.chainValueForMob;
  const params =
    protocol === 'change now'
      ? { protocol, txHash: swapId ?? txHash }
      : { protocol, txHash, fromChain: coinType(tx.fromToken.chainId), toChain: coinType(tx.toToken.chainId) };
  const isPending = () => {
    const { run: now } = current();
    return now?.id === run.id && now.statuses[step]?.status === 'PENDING';
  };
  const check = async () => {
    if (!isPending()) {
      clearInterval(timer);
      return;
    }
    // `is` and `step` come last, as the backend's answer could have such fields too.
    happened(run, { ...(await getSwapTxStatus(params, authToken())), is: 'reported', step });
  };
  setTimeout(check, pace.first);
  const timer = setInterval(check, pace.every);
}
