/** What the user reads before he confirms: who gets how much of what, out of which wallet. */
import { exactAmount } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { RequestTexts } from './requestNotes';
import type { Asked } from './requests';
import { isUnlimited, tokenCall, type TokenCall } from './tokenCall';
import { domainFields, messageFields, namedToken, signedTokenCall, type Field } from './typedData';

export interface Fact {
  label: string;
  value: string;
  /** "alarm": an amount without a limit. "text": as long as it likes. "note": a sentence of our own, without a label. */
  look?: 'amount' | 'alarm' | 'address' | 'text' | 'note';
  /** How many headings it stands under. */
  depth?: number;
}

type Coin = Pick<UserToken, 'symbol' | 'decimals'>;
export type NamedToken = Coin & Pick<UserToken, 'name'>;

/** The token that a request is about, by its address. */
export function tokenOf(asked: Asked): string | undefined {
  if (asked.kind === 'typedData') return signedTokenCall(asked.typed)?.token ?? namedToken(asked.typed);
  return asked.kind === 'transaction' && tokenCall(asked.tx.data) ? asked.tx.to : undefined;
}

/** `token` is the one of `tokenOf`, as far as anybody knows it. */
export function factsOf(asked: Asked, token: NamedToken | undefined, texts: RequestTexts): Fact[] {
  switch (asked.kind) {
    case 'transaction':
      return transactionFacts(asked, token, texts);
    case 'message':
      return [{ label: texts.Message, value: asked.shown, look: 'text' }];
    case 'typedData': {
      const call = signedTokenCall(asked.typed);
      const address = tokenOf(asked);
      return [...(call ? callFacts(call, token, texts) : []), ...(address ? [tokenFact(address, token, texts)] : [])];
    }
  }
}

/** All that typed data holds, for those who want to know it exactly. */
export function detailsOf(asked: Asked, texts: RequestTexts): Fact[] {
  if (asked.kind !== 'typedData') return [];
  const fact = ({ name, value, depth, isAddress, isHighest }: Field): Fact => ({
    label: name,
    value: isHighest ? texts.Unlimited : value,
    look: isAddress ? 'address' : isHighest ? 'alarm' : undefined,
    depth,
  });
  return [...domainFields(asked.typed), ...messageFields(asked.typed)].map(fact);
}

function transactionFacts(
  { tx, chain }: Extract<Asked, { kind: 'transaction' }>,
  token: NamedToken | undefined,
  texts: RequestTexts,
): Fact[] {
  const { to, value, data } = tx;
  const call = to ? tokenCall(data) : undefined;
  const receiver: Fact = to
    ? { label: value > 0n || !data ? texts.send_to : texts.To, value: to, look: 'address' }
    : { label: texts.To, value: fluent(`${texts.New} ${texts.Address}`) };
  return [
    ...(value > 0n || !data
      ? [amountFact(texts.Send, value, { symbol: chain.nativeTokenSymbol, decimals: 18 }, texts)]
      : []),
    ...(value > 0n || !call ? [receiver] : []),
    ...(call && to ? callFacts(call, token, texts) : []),
    ...(call && to && !token ? [tokenFact(to, token, texts)] : []),
    ...(data && !call
      ? [note(texts.unknown_call_note), { label: texts.Data, value: data, look: 'text' } as const]
      : []),
  ];
}

function callFacts({ kind, party, units }: TokenCall, token: Coin | undefined, texts: RequestTexts): Fact[] {
  const [verb, to] = kind === 'transfer' ? [texts.Send, texts.send_to] : [texts.Approve, texts.To];
  return [
    amountFact(verb, units, token, texts),
    { label: to, value: party, look: 'address' },
    // An allowance of nothing takes an earlier one back.
    ...(kind === 'approve' && units > 0n ? [note(texts.allowance_note)] : []),
  ];
}

const note = (value: string): Fact => ({ label: '', value, look: 'note' });

const tokenFact = (address: string, token: NamedToken | undefined, texts: RequestTexts): Fact => ({
  label: fluent(`${token?.name.toUpperCase() ?? texts.Token} ${texts.Address}`),
  value: address,
  look: 'address',
});

function amountFact(label: string, units: bigint, coin: Coin | undefined, texts: RequestTexts): Fact {
  if (isUnlimited(units))
    return { label, value: fluent(`${coin?.symbol.toUpperCase() ?? ''} ${texts.Unlimited}`.trim()), look: 'alarm' };
  // Nobody knows how many of them make a whole one.
  if (!coin) return { label, value: fluent(`${units} (${texts.Decimals} ${texts.not_available})`), look: 'amount' };
  return { label, value: `${coin.symbol.toUpperCase()} ${exactAmount(toCoin(units, coin.decimals))}`, look: 'amount' };
}
