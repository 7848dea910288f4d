import { SignClient } from '@walletconnect/sign-client';
import { methods } from './requests.ts';

export interface DappOptions {
  readonly name?: string;
  /** Its web site, which the local world attests as verified. */
  readonly site?: string;
  readonly chains?: readonly number[];
}

/** A test dApp with the real WalletConnect library, connected through the local relay. */
export interface Dapp {
  /** Returns the text of the dApp's QR code. `connected` resolves with the address that the user connects. */
  invite(): Promise<{ uri: string; connected: Promise<string> }>;
  /** Sends a request to the wallet. Rejects with the wallet's error. */
  ask(method: string, params: unknown, chainId?: number): Promise<unknown>;
  leave(): Promise<void>;
  close(): Promise<void>;
}

let count = 0;

export async function openDapp(worldUrl: string, options: DappOptions = {}): Promise<Dapp> {
  const { name = 'Souq', site = 'https://souq.example', chains = [1, 56] } = options;
  const client = await SignClient.init({
    // Without a prefix, two dApps in one process would share their storage.
    customStoragePrefix: `dapp ${++count}`,
    projectId: 'local',
    relayUrl: `${worldUrl.replace('http', 'ws')}/relay?origin=${encodeURIComponent(new URL(site).origin)}`,
    telemetryEnabled: false,
    logger: 'silent',
    metadata: {
      name,
      description: 'A market of the local world',
      url: site,
      icons: [`${worldUrl}/pages/maker/icon.png`],
    },
  });
  let topic = '';
  const wanted = {
    chains: chains.map((id) => `eip155:${id}`),
    methods: [...methods],
    events: ['accountsChanged', 'chainChanged'],
  };
  return {
    async invite() {
      const { uri = '', approval } = await client.connect({ optionalNamespaces: { eip155: wanted } });
      const connected = approval().then((session) => {
        topic = session.topic;
        return session.namespaces.eip155?.accounts[0]?.split(':')[2] ?? '';
      });
      // Not everybody waits for the connection, so its failure must not be unhandled.
      connected.catch(() => {});
      return { uri, connected };
    },
    ask: (method, params, chainId = 1) =>
      client.request({ topic, chainId: `eip155:${chainId}`, request: { method, params } }),
    leave: () => client.disconnect({ topic, reason: { code: 6000, message: 'User disconnected.' } }),
    async close() {
      await client.core.relayer.transportClose();
      client.core.heartbeat.stop();
    },
  };
}
