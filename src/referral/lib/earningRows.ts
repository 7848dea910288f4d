import { withTexts } from '#/foundation/api/records';
import { numAdj } from '#/foundation/format/numbers';
import { timeAdj } from '#/foundation/format/time';
import type { CurData, SupportedChain } from '#/foundation/types';
import { figure } from '#/ui/atoms/figure';
import type { ThemeColors } from '#/ui/atoms/themes';
import { coinPictures } from '#/ui/lists/coinPictures';
import type { listButtonObj } from '#/ui/lists/listButtonObj';
import type { ReferralEarning } from '../data/endpoints';

export interface EarningView {
  chains: Readonly<Record<number, Pick<SupportedChain, 'icon'>>>;
  cur: Pick<CurData, 'sign' | 'rate'>;
  colors: Pick<ThemeColors, 'listBorder' | 'greenText' | 'orangeText'>;
}

/** Green for earned, orange for pending, and no colour for paid out. */
function colourOf(status: string, { greenText, orangeText }: EarningView['colors']): string | undefined {
  if (status === 'EARNED') return greenText;
  return status === 'WITHDRAWN' ? undefined : orangeText;
}

function earningRow(earning: ReferralEarning, { chains, cur, colors }: EarningView): listButtonObj {
  const { supportedTokenId: token, usdAmount, balanceStatus } = earning;
  return {
    ...coinPictures(token?.logoURI, chains[token?.blockChain]?.icon, colors),
    t1: (balanceStatus ?? '').replaceAll('_', ' '),
    t1Colour: colourOf(balanceStatus, colors),
    t2: `${numAdj.c(earning.amount)} ${token?.symbol.toUpperCase() ?? ''}`,
    t3: usdAmount && cur.rate ? figure(`${cur.sign}${numAdj.c(usdAmount * cur.rate)}`) : undefined,
    action: () => undefined,
  };
}

/** Parses rewards. Whatever the type says, a coin can lack its symbol. */
export const readEarnings = (earnings: readonly ReferralEarning[] = []): ReferralEarning[] =>
  earnings.map((earning) => {
    const { supportedTokenId: token } = earning;
    return token ? { ...earning, supportedTokenId: withTexts(token, 'symbol') } : earning;
  });

/** Rows for the rewards, with a heading for each day. In the server's order, so a day can have several headings. */
export function earningRows(earnings: readonly ReferralEarning[], view: EarningView): listButtonObj[] {
  const days = earnings.map(({ createdAt }) => timeAdj.monthDayYear(createdAt));
  return earnings.flatMap((earning, at) => {
    const row = earningRow(earning, view);
    const day = days[at];
    return day === days[at - 1] ? [row] : [{ t1: day, t1Dashed: true, heightFlexible: true, noClick: true }, row];
  });
}
