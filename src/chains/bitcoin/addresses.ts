import { Address, NETWORK, OutScript, TEST_NETWORK } from '@scure/btc-signer';
import { isStaging } from '#/foundation/appState';

export const networkOf = (testnet: boolean): typeof NETWORK => (testnet ? TEST_NETWORK : NETWORK);

/** The output script for an address. Throws when the text is no address of the network. */
export const scriptOf = (address: string, testnet: boolean): Uint8Array =>
  OutScript.encode(Address(networkOf(testnet)).decode(address));

/**
 * Whether coins can be sent to an address. Those of the other network, and of future witness versions, are not valid.
 */
export function btcValidAddress(address: string, testnet = isStaging()): boolean {
  try {
    return scriptOf(address, testnet).length > 0;
  } catch {
    return false;
  }
}

export const isTaproot = (address: string): boolean => /^(bc|tb)1p/i.test(address);
