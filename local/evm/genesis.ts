import contracts from '../contracts/compiled.json' with { type: 'json' };
import { names } from '../names.ts';
import { pictures, tokens } from '../tokens.ts';
import { entrySlot, nameNode, storedText, word } from './encode.ts';

/** A contract that is there from the first block. */
export interface Deployed {
  readonly address: string;
  readonly contract: keyof typeof contracts;
  /** What its constructor would have written: slot → 32 bytes. */
  readonly storage?: Readonly<Record<string, string>>;
}

export const codeOf = ({ contract }: Deployed): string => contracts[contract];

const MULTICALL3 = '0xcA11bde05977b3631167028862bE2a173976CA11';

/** The chains that can be started, each with the aggregator that the app knows there. */
const aggregators: Readonly<Record<number, string>> = {
  1: '0xeefba1e63905ef1d7acba5a8513c70307c1ce441',
  4: '0x42ad527de7d4e9d9d011ac45b31d8551f8fe9821',
  5: '0x77dCa2C955b15e9dE4dbBCf1246B4B85b651e50e',
  11155111: MULTICALL3,
  56: '0x1ee38d535d541c55c9dae27b12edf090c608e6fb',
  97: '0x67ADCB4dF3931b0C5Da724058ADC2174a9844412',
  137: '0x11ce4B23bD875D7F5C6a31084f55fDe1e9A87507',
  80001: '0x08411ADd0b5AA8ee47563b146743C13b3556c9Cc',
  80002: MULTICALL3,
  43114: '0xed386Fe855C1EFf2f843B910923Dd8846E45C5A4',
  43113: '0x3D015943d2780fE97FE3f69C97edA2CCC094f78c',
  250: '0x0118EF741097D0d3cc88e46233Da1e407d9ac139',
  4002: '0x8755b94F88D120AB2Cc13b1f6582329b067C760d',
  25: '0x5e954f5972EC6BFc7dECd75779F10d848230345F',
  338: '0xaFCcF86C4654dBE2673F1d117e3fA87715246Cc0',
  42161: MULTICALL3,
  421613: MULTICALL3,
  421614: MULTICALL3,
  10: MULTICALL3,
  420: MULTICALL3,
  11155420: MULTICALL3,
};

export const isEvmChain = (chainId: number): boolean => chainId in aggregators;

const nameResolver: Deployed = {
  address: '0xeeeeeeee14d718c2b47d9923deab1335e144eeee',
  contract: 'NameResolver',
  storage: Object.fromEntries(
    Object.entries(names.evm).map(([name, address]) => [entrySlot(nameNode(name), 0), word(address)]),
  ),
};

/** USDT on Ethereum is the one token that differs from the standard. */
const tokenContract = (chainId: number, symbol: string) => (chainId === 1 && symbol === 'USDT' ? 'Tether' : 'Erc20');

export const deployedOn = (chainId: number): readonly Deployed[] => [
  { address: aggregators[chainId] ?? MULTICALL3, contract: 'Aggregator' },
  { address: MULTICALL3, contract: 'Multicall3' },
  { address: pictures.single, contract: 'Erc721' },
  { address: pictures.edition, contract: 'Erc1155' },
  ...(chainId === 1 ? [nameResolver] : []),
  ...tokens
    .filter((token) => token.chainId === chainId)
    .map(({ address, symbol, name, decimals }): Deployed => ({
      address,
      contract: tokenContract(chainId, symbol),
      storage: { [word(0)]: storedText(name), [word(1)]: storedText(symbol), [word(2)]: word(decimals) },
    })),
];
