/*
 * Builds the requests that a dApp sends to the wallet under test. `methods` is what the dApp
 * proposes when it connects, and `examples` fills in requests for the account that was connected.
 * Amounts are in base units, and everything is meant for chain 1, the default of the dApp's `ask`.
 */
import { callData } from '../evm/encode.ts';
import { tokenOn } from '../tokens.ts';

/**
 * Proposed as optional, so a wallet can connect without supporting each of them. A new method also
 * needs an example below.
 */
export const methods = [
  'eth_sendTransaction',
  'eth_signTransaction',
  'eth_sign',
  'personal_sign',
  'eth_signTypedData',
  'eth_signTypedData_v3',
  'eth_signTypedData_v4',
] as const;

export interface DappRequest {
  readonly method: string;
  /**
   * Positional, in the order that the method prescribes: `personal_sign` takes the text before the
   * address, `eth_sign` the address first.
   */
  readonly params: readonly unknown[];
}

/** The address that dApps and pages want to be paid at, and that of the hostile page. */
export const merchant = '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0';
export const thief = '0x9965507D1a55bcC2695C58ba16FB37d819B0A4dc';

const usdt = tokenOn(1, 'USDT').address;
/**
 * Encodes the text's UTF-8 bytes: "Sign" becomes 0x5369676e.
 */
const hex = (text: string): string => `0x${Buffer.from(text).toString('hex')}`;

/** EIP-2612 permit: lets the merchant take USDT without a transaction of the owner, if the token supports it. */
const permit = (owner: string) => ({
  types: {
    EIP712Domain: [
      { name: 'name', type: 'string' },
      { name: 'version', type: 'string' },
      { name: 'chainId', type: 'uint256' },
      { name: 'verifyingContract', type: 'address' },
    ],
    Permit: [
      { name: 'owner', type: 'address' },
      { name: 'spender', type: 'address' },
      { name: 'value', type: 'uint256' },
      { name: 'nonce', type: 'uint256' },
      { name: 'deadline', type: 'uint256' },
    ],
  },
  primaryType: 'Permit',
  domain: { name: 'Tether USD', version: '1', chainId: 1, verifyingContract: usdt },
  message: { owner, spender: merchant, value: '25000000', nonce: '0', deadline: '1830000000' },
});

/** Example requests for an address on Ethereum: one for each method, and several payments. */
export const examples = (account: string): Readonly<Record<string, DappRequest>> => {
  // The typed-data methods get the permit as JSON text, not as an object. Its value of 25000000 is
  // 25 USDT, with 6 decimals.
  const typed = JSON.stringify(permit(account));
  // Gas and nonce are left out, so the wallet has to fill them in.
  const send = (tx: object): DappRequest => ({ method: 'eth_sendTransaction', params: [{ from: account, ...tx }] });
  // The transaction goes to the token, and the merchant appears only in the call data, as spender.
  // The largest uint256, used below, is the customary unlimited allowance.
  const approve = (units: bigint) => send({ to: usdt, data: callData('approve(address,uint256)', merchant, units) });
  // The keys are the button labels on the dApp's page and also come back as `name` to look up the
  // request. The value 0x2386f26fc10000 is 10^16 wei, or 0.01 ETH. The padded call data has 598
  // hex digits after 0x, an even number, so it is 299 whole bytes.
  return {
    'Pay 0.01 ETH': send({ to: merchant, value: '0x2386f26fc10000' }),
    'Pay 25 USDT': send({ to: usdt, data: callData('transfer(address,uint256)', merchant, 25_000_000n) }),
    'Allow 25 USDT': approve(25_000_000n),
    'Allow all USDT': approve(2n ** 256n - 1n),
    'Call an unknown contract': send({
      to: merchant,
      value: '0x1',
      data: '0xdeadbeef'.padEnd(600, '0123456789abcdef'),
    }),
    personal_sign: { method: 'personal_sign', params: [hex('Sign in to Souq\n\nNumber 4711'), account] },
    eth_sign: { method: 'eth_sign', params: [account, hex('Sign in to Souq')] },
    eth_signTransaction: { method: 'eth_signTransaction', params: [{ from: account, to: merchant, value: '0x1' }] },
    eth_signTypedData: { method: 'eth_signTypedData', params: [account, typed] },
    eth_signTypedData_v3: { method: 'eth_signTypedData_v3', params: [account, typed] },
    eth_signTypedData_v4: { method: 'eth_signTypedData_v4', params: [account, typed] },
  };
};
