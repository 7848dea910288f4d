// On phones this must be imported first.
import '#/platform/walletConnectCompat';
import { WalletKit, type IWalletKit } from '@reown/walletkit';
import { Core } from '@walletconnect/core';
import { Configurations } from '#/foundation/config';
import { WC_METADATA } from '#/foundation/constants';
import { settings } from '#/foundation/settings/settings';
import { openStorage } from './storage';
import { originFrom } from './verify';

export { buildApprovedNamespaces, getSdkError } from '@walletconnect/utils';

/** Creates the WalletConnect client. Works offline, and connects to its relay (a WebSocket) when needed. */
export async function createClient(isStaging: boolean): Promise<IWalletKit> {
  const { WC_RELAY_URL: relayUrl, WC_VERIFY_URL } = settings(isStaging);
  const core = new Core({
    projectId: Configurations(isStaging).WC_PROJECT_ID,
    relayUrl,
    storage: await openStorage(),
    telemetryEnabled: false,
    // It would log an error for every moment offline.
    logger: 'silent',
  });
  if (WC_VERIFY_URL) core.verify.resolve = originFrom(WC_VERIFY_URL);
  // Even with telemetry off, it would report every start to its vendor.
  core.eventClient.init = async () => {};
  // A copy, as the library changes it.
  const client = await WalletKit.init({ core, metadata: { ...WC_METADATA } });
  keepAccounts(client);
  return client;
}

/**
 * Stops dApps from switching to another account. The library would let them change the accounts of their own session.
 */
function keepAccounts({ engine }: IWalletKit): void {
  const { session } = engine.signClient;
  const update = session.update.bind(session);
  session.update = async (topic, changes) => {
    if (changes.namespaces) throw new Error('Only the user gives accounts');
    await update(topic, changes);
  };
}
