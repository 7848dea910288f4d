// On phones this has to come first.
import '#/platform/walletConnectCompat';
import { WalletKit, type IWalletKit } from '@reown/walletkit';
import { Core } from '@walletconnect/core';
import { Configurations } from '#/foundation/config';
import { WC_METADATA } from '#/foundation/constants';
import { settings } from '#/foundation/settings/settings';
import { openStorage } from './storage';
import { originFrom } from './verify';

export { buildApprovedNamespaces, getSdkError } from '@walletconnect/utils';

/** The wallet's end of WalletConnect. It is there without a network too, and finds its relay when it needs it. */
export async function createClient(isStaging: boolean): Promise<IWalletKit> {
  const { WC_RELAY_URL: relayUrl, WC_VERIFY_URL } = settings(isStaging);
  const core = new Core({
    projectId: Configurations(isStaging).WC_PROJECT_ID,
    relayUrl,
    storage: await openStorage(),
    telemetryEnabled: false,
    // It complains about every moment without a network.
    logger: 'silent',
  });
  if (WC_VERIFY_URL) core.verify.resolve = originFrom(WC_VERIFY_URL);
  // With telemetry off, it would still tell its makers of every start.
  core.eventClient.init = async () => {};
  // It writes into its copy.
  const client = await WalletKit.init({ core, metadata: { ...WC_METADATA } });
  keepAccounts(client);
  return client;
}

/** The library lets a dApp change its own session, and so take another account than the one that the user gave it. */
function keepAccounts({ engine }: IWalletKit): void {
  const { session } = engine.signClient;
  const update = session.update.bind(session);
  session.update = async (topic, changes) => {
    if (changes.namespaces) throw new Error('Only the user gives accounts');
    await update(topic, changes);
  };
}
