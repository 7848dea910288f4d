export interface Output {
  /** Hex. */
  readonly script: string;
  readonly value: number;
}

export interface Input {
  readonly txid: string;
  readonly vout: number;
  /** What it spends; new coins spend nothing. */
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
  /** None while it waits for one. */
  readonly block?: Block;
}

/** A chain of Bitcoin's family, whoever keeps it. It knows scripts; addresses are for the explorers. */
export interface Ledger {
  /** The newest first, those that wait for a block before all others. */
  transactions(): Promise<readonly Transaction[]>;
  /** Gives the id. A refusal rejects with the node's own code and message. */
  send(hex: string): Promise<string>;
  /** The new coins go to the script that the ledger was started with. */
  mine(blocks: number): Promise<void>;
}

/** After so many blocks new coins can be spent. */
export const MATURITY = 100;
/** A new chain has so many blocks, so that its first coins can be spent. */
export const FIRST_BLOCKS = MATURITY + 10;

/** An output that nobody has spent. */
export interface Coin extends Output {
  readonly txid: string;
  readonly vout: number;
  readonly block?: Block;
  /** Came with its block, out of nothing: it can be spent 100 blocks later. */
  readonly isNew: boolean;
}

export const outpoint = ({ txid, vout }: { txid: string; vout: number }): string => `${txid}:${vout}`;

export const sum = (outputs: readonly (Output | undefined)[]): number =>
  outputs.reduce((total, output) => total + (output?.value ?? 0), 0);

/** Those that pay a script or spend from it. */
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

/** None for a transaction that makes new coins. */
export const feeOf = ({ inputs, outputs }: Transaction): number =>
  inputs.every(({ spent }) => spent) ? sum(inputs.map(({ spent }) => spent)) - sum(outputs) : 0;

export const virtualSize = ({ weight }: Pick<Transaction, 'weight'>): number => Math.ceil(weight / 4);
