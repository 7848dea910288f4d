import { Decimal } from '#/foundation/format/decimal';
import { toCoin } from '#/foundation/format/units';
import type { CoinAmount, UserToken } from '#/foundation/types';
import { solDecimals } from './fees';
import { isOffCurveAddress, toAddress, tokenAccount, type Address } from './kit/addresses';
import { solanaNode, type SolanaNode } from './kit/node';
import { isSolName, resolveSNSDomain } from './names';
import { paymentTerms } from './terms';

/** In USD: with less SOL than this, the sender can't pay the network fee himself. */
const relayThreshold = 0.02;

export interface PaymentRequest {
  selectedToken: Pick<UserToken, 'address' | 'isNativeToken'>;
  coinAmounts: readonly Pick<CoinAmount, 'address'>[];
  /** Pay the fee in the token that is sent. */
  isGaslessFlow?: boolean;
}

/**
 * Reads everything that a payment depends on: balances, accounts, rent, blockhash, the platform's terms. One read
 * serves all fee levels of an estimate, or one payment.
 */
export async function readPaymentContext(
  sender: string,
  { selectedToken, coinAmounts, isGaslessFlow }: PaymentRequest,
) {
  const terms = paymentTerms();
  const node = solanaNode();
  const from = toAddress(sender);
  const mint = selectedToken.isNativeToken ? undefined : toAddress(selectedToken.address);
  const receivers = await Promise.all(coinAmounts.map(({ address }) => receiverOf(node, address)));
  // Such an address belongs to a program, such as a token account: nobody could ever move the tokens on.
  if (mint && receivers.some(isOffCurveAddress)) throw new Error("The recipient's address can't hold tokens.");

  const owners = mint ? [...new Set([from, ...receivers, terms.feeReceiver])] : [];
  const places = mint ? owners.map((owner) => tokenAccount(owner, mint)) : [];
  const [[own, fees, ...tokens], rent, lifetime] = await Promise.all([
    node.accounts([from, terms.feeReceiver, ...places]),
    node.tokenAccountRent(),
    node.lifetime(),
  ]);
  const withoutAccount = owners.filter((_, index) => !tokens[index]?.token);
  const sol = own?.lamports ?? 0n;
  const solWorth = new Decimal(toCoin(sol, solDecimals)).times(terms.solPrice);
  return {
    node,
    terms,
    from,
    receivers,
    mint,
    lifetime,
    /** The sender's lamports, and his units of the token. */
    sol,
    units: tokens[0]?.token?.units ?? 0n,
    /** The rent of a new token account, in lamports. */
    rent,
    /** The owners that have no account for the token yet. */
    withoutAccount,
    /** The rent shown to the sender: that of one new account, however many there are. */
    accountRent: receivers.some((owner) => withoutAccount.includes(owner)) ? rent : 0n,
    /** Lamports added to the platform fee, when the fee receiver's account holds too little to stay open. */
    topUp: (fees?.lamports ?? 0n) < rent ? rent : 0n,
    /** The relayer pays the network fee, and is paid in the token. */
    isRelayed: mint !== undefined && (Boolean(isGaslessFlow) || solWorth.lt(relayThreshold)),
  };
}

export type PaymentContext = Awaited<ReturnType<typeof readPaymentContext>>;

const receiverOf = async (node: SolanaNode, text: string): Promise<Address> =>
  isSolName(text) ? resolveSNSDomain(node, text) : toAddress(text);
