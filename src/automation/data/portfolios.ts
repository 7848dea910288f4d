/**
 * Changes to the user's portfolios. They go to the server first: the phone's copy changes only after the server has
 * confirmed.
 */
import { activeTokens, authToken, currentWallet } from '#/foundation/appState';
import { timeAdj } from '#/foundation/format/time';
import type { PVPortfolio } from '#/foundation/records/automation';
import { inTurn } from '#/foundation/timing/inTurn';
import { dropOrders } from '#/send/paidOrders';
import type { Amounts } from '../lib/answers';
import { added, changed, findPortfolio, keyEnd, removed, withoutKeys } from '../lib/portfolios';
import { orderKind } from './payment';
import { pvClient, type Keys, type NewPortfolio } from './pvClient';
import { pvData, setPVApiData, setPVPortfolioData } from './usePVcache';

interface Filed {
  portId: string;
  /** Key under which the portfolio is stored. */
  walletAddress?: string;
}

/** The current wallet's balances by symbol. The server considers them when it trades. */
const portBalance = (): Amounts =>
  Object.fromEntries(
    activeTokens().flatMap(({ symbol, bal }): [string, number][] => (Number(bal) ? [[symbol, Number(bal)]] : [])),
  );

const firstCheckMs = 6 * timeAdj.oneMin;

/** Initial data, until the server sends more. */
const startOf = (exchId: string, holdings: Amounts) => ({
  holdings: { [exchId]: holdings },
  nextCheck: Date.now() + firstCheckMs,
});

/** Creates a portfolio that trades with these keys. */
export async function portNew(chosen: Omit<NewPortfolio, 'authToken' | 'wal'> & { walletAddress?: string }) {
  const { walletAddress = currentWallet()?.addressEVM ?? '', ...asked } = chosen;
  const created = await pvClient.portNew({ ...asked, authToken: authToken(), wal: portBalance() });
  if (created.portId !== undefined) {
    const { portId, holdings } = created;
    const { exchId, k1 } = chosen;
    // The server identifies keys by their last characters.
    const settings = { ...created.settings, keyIds: { [exchId]: keyEnd(k1) } };
    const trading = startOf(exchId, holdings);
    setPVPortfolioData(added(pvData().portfolioData, walletAddress, { portId, now: Date.now(), settings, trading }));
  }
  return created;
}

/** Sends new API keys. Returns false if they were refused, undefined if there was no answer. */
export async function portAPI({ walletAddress = '', portId, ...keys }: Filed & Keys): Promise<boolean | undefined> {
  const holdings = await pvClient.portAPI({ authToken: authToken(), portId, ...keys });
  if (!holdings) return holdings;
  const { exchId, k1 } = keys;
  const { pvApiData, portfolioData } = pvData();
  const key = k1.slice(0, 5).toUpperCase();
  setPVApiData({ ...pvApiData, [walletAddress]: { ...pvApiData[walletAddress], [portId]: { exchId, key } } });
  // The server will use the same characters to identify the new key.
  const keyIds = { ...findPortfolio(portfolioData, portId)?.keyIds, [exchId]: keyEnd(k1) };
  const trading = startOf(exchId, holdings);
  setPVPortfolioData(changed(portfolioData, { portId, now: Date.now(), settings: { keyIds }, trading }));
  return true;
}

/**
 * Changes a portfolio's settings. The server replaces them as a whole, so changes run one after the other, and none is
 * sent while the current settings are unknown.
 */
const change = (
  { portId, walletAddress = '' }: Filed,
  send: (known: PVPortfolio, wal: Amounts) => Promise<PVPortfolio | undefined>,
): Promise<void> =>
  inTurn(`portfolio ${portId}`, async () => {
    const known = pvData().portfolioData[walletAddress]?.portfolios[portId];
    const settings = known && (await send(known, portBalance()));
    if (settings) setPVPortfolioData(changed(pvData().portfolioData, { portId, now: Date.now(), settings }));
  });

/** Switches trading on or off. */
export const tradeToggle = (portfolio: Filed): Promise<void> =>
  change(portfolio, (portSettings, wal) =>
    pvClient.tradeToggle({ authToken: authToken(), portId: portfolio.portId, portSettings, wal }),
  );

export const portUpdate = ({ settings, ...portfolio }: Filed & { settings: Partial<PVPortfolio> }): Promise<void> =>
  change(portfolio, async (known, wal) => {
    const wanted = { ...known, ...settings, wal };
    const { portId } = portfolio;
    const isDone = await pvClient.portUpdate({ authToken: authToken(), portId, settings: wanted });
    return isDone === undefined ? undefined : wanted;
  });

/** Deletes a portfolio. Returns true once the server has confirmed it. Otherwise the portfolio may go on trading. */
export async function portDelete({ portId }: Filed): Promise<boolean> {
  const isDeleted = await pvClient.portDelete({ authToken: authToken(), portId });
  if (!isDeleted) return false;
  setPVPortfolioData(removed(pvData().portfolioData, { portId, now: Date.now() }));
  setPVApiData(withoutKeys(pvData().pvApiData, portId));
  await dropOrders(orderKind, ({ data }) => data === portId).catch(console.debug);
  return true;
}
