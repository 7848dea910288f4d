export interface Output {
  /** Hex. */
  readonly script: string;
  readonly value: number;
}

export interface Input {
  readonly txid: string;
  readonly vout: number;
  /** The output that it spends; undefined for newly mined coins. */
  readonly spent?: Output;
}

export interface Block {
  readonly height: number;
  readonly hash: string;
  /** In seconds. */
  readonly time: number;
}

export interface Transaction {
  readonly id: string;
  readonly hex: string;
  readonly version: number;
  readonly locktime: number;
  readonly size: number;
  readonly weight: number;
  readonly inputs: readonly Input[];
  readonly outputs: readonly Output[];
  /** Undefined while it is pending. */
  readonly block?: Block;
}

/** A Bitcoin-like chain, kept by a node or in memory. It works with scripts; the explorers translate addresses. */
export interface Ledger {
  /** Newest first, beginning with pending ones. */
  transactions(): Promise<readonly Transaction[]>;
  /** Broadcasts a transaction and returns its id. A refusal rejects with the node's own code and message. */
  send(hex: string): Promise<string>;
  /** The new coins go to the script that the ledger was started with. */
  mine(blocks: number): Promise<void>;
}

/** Newly mined coins can be spent after this many blocks. */
export const MATURITY = 100;
/** Number of blocks mined at the start, so that the first coins can be spent. */
export const FIRST_BLOCKS = MATURITY + 10;

/** An unspent output (UTXO). */
export interface Coin extends Output {
  readonly txid: string;
  readonly vout: number;
  readonly block?: Block;
  /** Newly mined (coinbase), so it can only be spent 100 blocks later. */
  readonly isNew: boolean;
}

export const outpoint = ({ txid, vout }: { txid: string; vout: number }): string => `${txid}:${vout}`;

export const sum = (outputs: readonly (Output | undefined)[]): number =>
  outputs.reduce((total, output) => total + (output?.value ?? 0), 0);

/** The transactions that pay a script or spend from it. */
export const touching = (transactions: readonly Transaction[], script: string): readonly Transaction[] =>
  transactions.filter(
    ({ inputs, outputs }) =>
      outputs.some((output) => output.script === script) || inputs.some(({ spent }) => spent?.script === script),
  );

export function unspent(transactions: readonly Transaction[], script: string): readonly Coin[] {
  const spent = new Set(transactions.flatMap(({ inputs }) => inputs.map(outpoint)));
  return transactions.flatMap(({ id: txid, inputs, outputs, block }) => {
    const isNew = !inputs.every((input) => input.spent);
    return outputs
      .map((output, vout): Coin => ({ ...output, txid, vout, block, isNew }))
      .filter((coin) => coin.script === script && !spent.has(outpoint(coin)));
  });
}

/** The fee; 0 for a transaction that creates new coins. */
export const feeOf = ({ inputs, outputs }: Transaction): number =>
  inputs.every(({ spent }) => spent) ? sum(inputs.map(({ spent }) => spent)) - sum(outputs) : 0;

export const virtualSize = ({ weight }: Pick<Transaction, 'weight'>): number => Math.ceil(weight / 4);
