import { loadChains } from '#/chains/load';
import { currentTexts } from '#/foundation/appState';
import { delayCode } from '#/foundation/data';
import { showToast } from '#/foundation/toast';
import { fluent } from '#/i18n/fluent';
import { answer, isPending, pause, type AnsweringClient, type Outcome } from './answers';
import { addNotice, whileAtWork, whileUnderWay } from './desk';
import { isAuthorised } from './isAuthorised';
import { requestKey } from './lib/line';
import type { Asked, SessionRequest } from './lib/requests';
import { forgetPayment, keepPayment, type SignedPayment } from './payments';

/** Does what a dApp asked for, as the user has it before him, and answers. `gasPrice` is the one that he saw. */
export const approveWCTx = (
  client: AnsweringClient,
  request: SessionRequest,
  asked: Asked,
  gasPrice?: string,
): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    const outcome = await whileAtWork(async () => {
      // Plain messages move no money.
      if (asked.kind !== 'message' && !(await isAuthorised())) return undefined;
      if (!isPending(client, request)) {
        // It took him longer than the dApp waits.
        showToast(fluent(`${currentTexts().Request} ${currentTexts().Expired}`));
        return undefined;
      }
      return carryOut(request, asked, gasPrice).catch((error: unknown) =>
        refusal(request, error, asked.chain.nativeTokenSymbol),
      );
    });
    if (!outcome) return;
    const isSent = asked.kind === 'transaction' && 'result' in outcome;
    const done = { kind: 'done', id: requestKey(request), chainId: asked.chain.chainId } as const;
    // What is sent is sent, whether the dApp can be reached or not.
    if (isSent) addNotice({ ...done, txHash: outcome.result });
    const isTold = await answer(client, request, outcome);
    if (isTold && !isSent && 'result' in outcome) addNotice(done);
  });

const carryOut = async (request: SessionRequest, asked: Asked, gasPrice: string | undefined): Promise<Outcome> => ({
  result: await (asked.kind === 'transaction' ? pay(request, asked, gasPrice) : sign(asked)),
});

async function pay(
  request: SessionRequest,
  { chain: { chainId }, wallet, tx }: Extract<Asked, { kind: 'transaction' }>,
  gasPrice: string | undefined,
): Promise<string> {
  const { sendTransaction } = await loadChains();
  const { hash } = await sendTransaction({
    chainId,
    wallet,
    tx: { ...tx, gasPrice },
    onSigned: (id, signedForm) => keepPayment(request, { chainId, hash: id, signedForm }),
    until: 'sent',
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

/** Nothing was sent, and nothing will be: only then does a dApp hear of a failure. */
async function refusal(request: SessionRequest, error: unknown, nativeSy?: string): Promise<Outcome> {
  await forgetPayment(request);
  const { evmError } = await loadChains();
  return { error: { code: -32000, message: evmError({ error, nativeSy, resolve: (text) => text }) } };
}

/** Brings a payment to its end that the user has confirmed before, maybe in an earlier run of the app. */
export const finishPayment = (
  client: AnsweringClient,
  request: SessionRequest,
  payment: SignedPayment,
): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    const outcome = await sendAgain(() => isPending(client, request), request, payment);
    if (outcome) await answer(client, request, outcome);
  });

async function sendAgain(
  isWanted: () => boolean,
  request: SessionRequest,
  payment: SignedPayment,
): Promise<Outcome | undefined> {
  const { sendSigned, hasNoAnswer } = await loadChains();
  while (isWanted()) {
    try {
      const { hash } = await sendSigned({ ...payment, until: 'sent' });
      return { result: hash };
    } catch (error) {
      if (!hasNoAnswer(error)) return refusal(request, error);
      await delayCode(pause);
    }
  }
  return undefined;
}
