import { findKept } from '#/chains/kept';
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import type { KeptTx } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { say } from '#/platform/say';
import { answer, isUnanswered, pause, type AnsweringClient, type Outcome } from './answers';
import { addNotice, whileAtWork, whileUnderWay } from './requestStore';
import { isAuthorised, sheetGone } from './isAuthorised';
import { requestKey } from './lib/queue';
import type { Asked, SessionRequest } from './lib/requests';
import { forgetRequest } from './payments';

/** Carries out a request as the user saw it, and answers the dApp. `shownFee` is the fee that he saw, in wei. */
export const approveWCTx = (
  client: AnsweringClient,
  request: SessionRequest,
  asked: Asked,
  shownFee?: bigint,
): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    const outcome = await whileAtWork(async () => {
      // Personal messages move no money.
      if (asked.kind !== 'message' && !(await isAuthorised())) return undefined;
      if (!isUnanswered(client, request)) {
        // The request expired before the user was done.
        showToast(fluent(`${currentTexts().Request} ${currentTexts().Expired}`));
        return undefined;
      }
      const takeBack = say(currentTexts().in_progress);
      return carryOut(request, asked, shownFee)
        .catch((error: unknown) => refusal(error, asked.chain.nativeTokenSymbol))
        .finally(takeBack);
    });
    if (!outcome) return;
    const isSent = asked.kind === 'transaction' && 'result' in outcome;
    const done = { kind: 'done', id: requestKey(request), chainId: asked.chain.chainId } as const;
    // The user is told at once: the payment is sent, even if the dApp can't be reached.
    if (isSent) addNotice({ ...done, txHash: outcome.result });
    const isTold = await tellDapp(client, request, outcome);
    if (isTold && !isSent && 'result' in outcome) addNotice(done);
  });

const carryOut = async (request: SessionRequest, asked: Asked, shownFee: bigint | undefined): Promise<Outcome> => ({
  result: await (asked.kind === 'transaction' ? pay(request, asked, shownFee) : sign(asked)),
});

async function pay(
  request: SessionRequest,
  { chain: { chainId }, wallet, tx }: Extract<Asked, { kind: 'transaction' }>,
  shownFee: bigint | undefined,
): Promise<string> {
  const { sendTransaction, maxFeeFor } = await loadChains();
  const { hash } = await sendTransaction({
    chainId,
    wallet,
    tx,
    // The dialog may have been open for long, so the fee can have risen.
    maxFee: shownFee === undefined ? 'not shown' : maxFeeFor(shownFee),
    purpose: { request: requestKey(request) },
    // To the dApp, an answer means that the payment is sent: so wait until a node has it.
    until: 'sent',
    patience: Infinity,
  });
  return hash;
}

async function sign(asked: Exclude<Asked, { kind: 'transaction' }>): Promise<string> {
  const { getWallet, signData } = await loadChains();
  const { wallet } = await getWallet(asked.chain.chainId, asked.wallet);
  const signature = await (asked.kind === 'typedData'
    ? signData({ wallet, message: asked.message })
    : // The library's message might quote the key.
      wallet.signMessage(asked.message).catch(() => ''));
  if (!signature) throw new Error(fluent(`${currentTexts().Signing} ${currentTexts().Failed}`));
  return signature;
}

/**
 * Turns an error into the answer for the dApp, which hears of a failure only when nothing was or will be sent. When
 * only the fee has risen, there is no answer yet, and the user is asked again.
 */
async function refusal(error: unknown, nativeSy?: string): Promise<Outcome | undefined> {
  const { evmError, FeeRoseError } = await loadChains();
  const message = evmError({ error, nativeSy, resolve: (text) => text });
  if (!(error instanceof FeeRoseError)) return failure(message);
  await sheetGone();
  return undefined;
}

const failure = (message: string): Outcome => ({ error: { code: -32000, message } });

/**
 * Answers a request with the outcome of its payment, which the user confirmed before, maybe in an earlier run of the
 * app.
 */
export const finishPayment = (client: AnsweringClient, request: SessionRequest, { id }: KeptTx): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    while (isUnanswered(client, request)) {
      const tx = findKept(id);
      if (tx?.state === 'failed') await tellDapp(client, request, failure(currentTexts().transaction_failed));
      else if (tx?.isTaken) await tellDapp(client, request, { result: tx.id });
      else await delayCode(pause);
    }
  });

/** True when the dApp has the answer. */
async function tellDapp(client: AnsweringClient, request: SessionRequest, outcome: Outcome): Promise<boolean> {
  const isTold = await answer(client, request, outcome);
  if (isTold) await forgetRequest(request);
  return isTold;
}
