import { loadChains } from '#/chains/load';
import { delayCode } from '#/foundation/data';
import type { WalletKitClient } from '#/foundation/store/sections/walletConnect';
import { stateStore } from '#/foundation/store/stateStore';
import { authorise } from '#/vault/authorise';
import { answer, isPending } from './answers';
import { addNotice, whileUnderWay } from './desk';
import { requestKey } from './lib/line';
import type { Asked, SessionRequest } from './lib/requests';
import { forgetPayment, keepPayment, type SignedPayment } from './payments';

/** Does what a dApp asked for, as the user has it before him, and answers. `gasPrice` is the one that he saw. */
export const approveWCTx = (
  client: WalletKitClient,
  request: SessionRequest,
  asked: Asked,
  gasPrice?: string,
): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    // Plain messages move no money.
    if (asked.kind !== 'message' && !(await authorise())) return;
    // It may have taken him longer than the dApp waits.
    if (!isPending(client, request)) return;
    const { chainId, nativeTokenSymbol } = asked.chain;
    let result: string;
    try {
      result = asked.kind === 'transaction' ? await pay(request, asked, gasPrice) : await sign(asked);
    } catch (error) {
      await refuse(client, request, error, nativeTokenSymbol);
      return;
    }
    const done = { kind: 'done', id: requestKey(request), chainId } as const;
    // What is sent is sent, whether the dApp can be reached or not.
    if (asked.kind === 'transaction') addNotice({ ...done, txHash: result });
    const isTold = await answer(client, request, { result });
    if (isTold && asked.kind !== 'transaction') addNotice(done);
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
    waitForReceipt: false,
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
  const { Signing, Failed } = stateStore.getState().lang.langData.langText;
  if (!signature) throw new Error(`${Signing} ${Failed}`);
  return signature;
}

/** Nothing was sent, and nothing will be: only then does a dApp hear of a failure. */
async function refuse(client: WalletKitClient, request: SessionRequest, error: unknown, nativeSy: string) {
  await forgetPayment(request);
  const { evmError } = await loadChains();
  const message = evmError({ error, nativeSy, resolve: (text) => text });
  await answer(client, request, { error: { code: -32000, message } });
}

/** Brings a payment to its end that the user has confirmed before, maybe in an earlier run of the app. */
export const finishPayment = (
  client: WalletKitClient,
  request: SessionRequest,
  payment: SignedPayment,
): Promise<void> =>
  whileUnderWay(requestKey(request), async () => {
    const { sendSigned, hasNoAnswer } = await loadChains();
    while (isPending(client, request)) {
      try {
        const { hash } = await sendSigned({ ...payment, waitForReceipt: false });
        await answer(client, request, { result: hash });
        return;
      } catch (error) {
        if (!hasNoAnswer(error)) return refuse(client, request, error, '');
        await delayCode(3000);
      }
    }
  });
