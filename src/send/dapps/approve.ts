import { findKept } from '#/chains/kept';
import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { delayCode } from '#/foundation/timing/delayCode';
import { showToast } from '#/foundation/toast';
import type { KeptTx } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import { answer, isUnanswered, pause, type AnsweringClient, type Outcome } from './answers';
import { addNotice, whileAtWork, whileUnderWay } from './desk';
import { isAuthorised, sheetGone } from './isAuthorised';
import { requestKey } from './lib/line';
import type { Asked, SessionRequest } from './lib/requests';
import { forgetRequest } from './payments';

/** Does what a dApp asked for, as the user has it before him, and answers. `shownFee` is the one that he saw, in wei. */
export const approveWCTx = (
  client: AnsweringClient,
  request: SessionRequest,
  asked: Asked,
  shownFee?: bigint,
): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    const outcome = await whileAtWork(async () => {
      // Plain messages move no money.
      if (asked.kind !== 'message' && !(await isAuthorised())) return undefined;
      if (!isUnanswered(client, request)) {
        // It took him longer than the dApp waits.
        showToast(fluent(`${currentTexts().Request} ${currentTexts().Expired}`));
        return undefined;
      }
      return carryOut(request, asked, shownFee).catch((error: unknown) =>
        refusal(error, asked.chain.nativeTokenSymbol),
      );
    });
    if (!outcome) return;
    const isSent = asked.kind === 'transaction' && 'result' in outcome;
    const done = { kind: 'done', id: requestKey(request), chainId: asked.chain.chainId } as const;
    // What is sent is sent, whether the dApp can be reached or not.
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
    // The dialog may have stood open for long.
    maxFee: shownFee === undefined ? 'not shown' : maxFeeFor(shownFee),
    purpose: { request: requestKey(request) },
    // A dApp takes what it hears for done.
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
    : // The library's words might quote the key.
      wallet.signMessage(asked.message).catch(() => ''));
  if (!signature) throw new Error(fluent(`${currentTexts().Signing} ${currentTexts().Failed}`));
  return signature;
}

/**
 * Nothing was sent, and nothing will be: only then does a dApp hear of a failure. When it is only that the fee has risen, the
 * user is asked anew.
 */
async function refusal(error: unknown, nativeSy?: string): Promise<Outcome | undefined> {
  const { evmError, FeeRoseError } = await loadChains();
  const message = evmError({ error, nativeSy, resolve: (text) => text });
  if (!(error instanceof FeeRoseError)) return failure(message);
  await sheetGone();
  return undefined;
}

const failure = (message: string): Outcome => ({ error: { code: -32000, message } });

/** Answers with what came of a payment that the user has confirmed before, maybe in an earlier run of the app. */
export const finishPayment = (client: AnsweringClient, request: SessionRequest, { id }: KeptTx): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    while (isUnanswered(client, request)) {
      const tx = findKept(id);
      if (tx?.state === 'failed') await tellDapp(client, request, failure(currentTexts().transaction_failed));
      else if (tx?.isTaken) await tellDapp(client, request, { result: tx.id });
      else await delayCode(pause);
    }
  });

/** True when it knows. */
async function tellDapp(client: AnsweringClient, request: SessionRequest, outcome: Outcome): Promise<boolean> {
  const isTold = await answer(client, request, outcome);
  if (isTold) await forgetRequest(request);
  return isTold;
}
