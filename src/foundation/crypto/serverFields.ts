/** Decrypts the few fields that the backend encrypts: node addresses, and the secret of a social login. */
import { ctr } from '@noble/ciphers/aes';
import { bytesToUtf8, hexToBytes, utf8ToBytes } from '@noble/ciphers/utils';
import { crashReporter } from '#/platform/analytics';
import { settings } from '../settings/settings';
import type { SupportedChain } from '../types';

/** Returns the plain text of a field. Text that isn't encrypted stays as it is. */
export function decryptZemraServer(hex: string): string {
  if (!hex) return hex;
  try {
    const { SERVER_FIELD_KEY, SERVER_FIELD_IV } = settings();
    const cipher = ctr(utf8ToBytes(SERVER_FIELD_KEY), utf8ToBytes(SERVER_FIELD_IV));
    return bytesToUtf8(cipher.decrypt(hexToBytes(hex)));
  } catch {
    return hex;
  }
}

/** The chains with plain node addresses, sorted for failover. A chain that can't be decrypted stays as it is. */
export const decryptProviders = (chains: readonly SupportedChain[]): SupportedChain[] =>
  chains.map((chain) => {
    try {
      return withPlainProviders(chain);
    } catch (error) {
      void crashReporter.setAttributes({
        error: `Providers Decryption Issue For Chain ${chain.chainId}`,
        reason: error instanceof Error ? error.message : String(error),
      });
      return chain;
    }
  });

function withPlainProviders(chain: SupportedChain): SupportedChain {
  if (!chain.providers) throw new Error('The chain has no providers');
  const providers = chain.providers.map((entry) => ({ ...entry, provider: decryptZemraServer(entry.provider) }));
  return { ...chain, providers: providers.sort((a, b) => a.priority - b.priority) };
}
