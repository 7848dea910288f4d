/** Describes a request for the user: who gets how much of what, from which wallet. */
import { exactAmount } from '#/foundation/format/numbers';
import { toCoin } from '#/foundation/format/units';
import { isUnlimited, tokenCall, type TokenCall } from '#/foundation/rules/tokenCall';
import type { UserToken } from '#/foundation/types';
import { fluent } from '#/i18n/fluent';
import type { RequestTexts } from './requestNotes';
import type { Asked } from './requests';
import { domainFields, messageFields, namedTokens, signedTokenCalls, type Field } from './typedData';

export interface Fact {
  label: string;
  value: string;
  /** "alarm": an unlimited amount. "text": of any length. "note": a sentence of our own, without a label. */
  look?: 'amount' | 'alarm' | 'address' | 'text' | 'note';
  /** How deep it is nested under headings, from 0. */
  depth?: number;
}

type Coin = Pick<UserToken, 'symbol' | 'decimals'>;
export type NamedToken = Coin & Pick<UserToken, 'name'>;

/** Token data by address, in the spelling of the request. */
export type KnownTokens = ReadonlyMap<string, NamedToken>;

/** The addresses of the tokens that a request is about. */
export function tokensOf(asked: Asked): string[] {
  if (asked.kind === 'transaction') return asked.tx.to && tokenCall(asked.tx.data) ? [asked.tx.to] : [];
  if (asked.kind === 'message') return [];
  const called = signedTokenCalls(asked.typed).map(({ token }) => token);
  return [...new Set(called.length > 0 ? called : namedTokens(asked.typed))];
}

/** The main facts of a request. `known` holds the data for `tokensOf`. */
export function factsOf(asked: Asked, known: KnownTokens, texts: RequestTexts): Fact[] {
  switch (asked.kind) {
    case 'transaction':
      return transactionFacts(asked, known.get(asked.tx.to ?? ''), texts);
    case 'message':
      return [{ label: texts.Message, value: asked.shown, look: 'text' }];
    case 'typedData': {
      const calls = signedTokenCalls(asked.typed);
      if (calls.length === 0) return tokensOf(asked).map((address) => tokenFact(address, known.get(address), texts));
      return calls.flatMap((call) => {
        const token = known.get(call.token);
        return [...callFacts(call, token, texts), tokenFact(call.token, token, texts)];
      });
    }
  }
}

/** All fields of typed data, for users who want the details. */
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
    // An allowance of 0 only revokes an earlier one.
    ...(kind === 'approve' && units > 0n ? [note(texts.allowance_note)] : []),
  ];
}

const note = (value: string): Fact => ({ label: '', value, look: 'note' });

const tokenFact = (address: string, token: NamedToken | undefined, texts: RequestTexts): Fact => ({
  label: fluent(`${token ? '#' : texts.Token} ${texts.Address}`, token?.name.toUpperCase()),
  value: address,
  look: 'address',
});

function amountFact(label: string, units: bigint, coin: Coin | undefined, texts: RequestTexts): Fact {
  if (isUnlimited(units))
    return {
      label,
      value: coin ? fluent(`# ${texts.Unlimited}`, coin.symbol.toUpperCase()) : texts.Unlimited,
      look: 'alarm',
    };
  // Without the token's decimals, only the base units are known.
  if (!coin) return { label, value: fluent(`${units} (${texts.Decimals} ${texts.not_available})`), look: 'amount' };
  return { label, value: `${coin.symbol.toUpperCase()} ${exactAmount(toCoin(units, coin.decimals))}`, look: 'amount' };
}
