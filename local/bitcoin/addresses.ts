import { hex } from '@scure/base';
import { Address, NETWORK, OutScript, TEST_NETWORK } from '@scure/btc-signer';

/** Address formats of the main and the test network. Both share one chain and its scripts. */
export interface AddressForm {
  /** Undefined if it isn't an address of this network. */
  scriptOf(address: string): string | undefined;
  /** Undefined if the script has no address. */
  addressOf(script: string): string | undefined;
}

const form = (network: typeof NETWORK): AddressForm => {
  const addresses = Address(network);
  return {
    scriptOf: (address) => orNone(() => hex.encode(OutScript.encode(addresses.decode(address)))),
    addressOf: (script) => orNone(() => addresses.encode(OutScript.decode(hex.decode(script)))),
  };
};

function orNone(convert: () => string): string | undefined {
  try {
    return convert();
  } catch {
    return undefined;
  }
}

export const mainForm = form(NETWORK);
export const testForm = form(TEST_NETWORK);

export function scriptOf(address: string): string {
  const script = mainForm.scriptOf(address) ?? testForm.scriptOf(address);
  if (!script) throw new Error(`Not a Bitcoin address: ${address}`);
  return script;
}
