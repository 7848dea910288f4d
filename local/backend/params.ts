import type { AddressEntry, AddressesObj } from '../../src/foundation/types.ts';
import { Refusal } from './refusal.ts';

type Values = Readonly<Record<string, unknown>>;

/**
 * Request parameters, validated as they are read. An invalid one refuses the request, so mistakes of the caller show at
 * once. In a query all values are text; records and lists are JSON.
 */
export class Params {
  readonly #values: Values;
  constructor(values: unknown) {
    this.#values = isRecord(values) ? values : {};
  }

  has(name: string): boolean {
    return this.#values[name] != null;
  }

  text(name: string, otherwise?: string): string {
    const value = this.#values[name] ?? otherwise;
    return typeof value === 'string' ? value : typeof value === 'number' ? String(value) : this.#refuse(name, 'a text');
  }

  number(name: string, otherwise?: number): number {
    const value = this.#values[name] ?? otherwise;
    const number = value === '' || value == null || typeof value === 'object' ? Number.NaN : Number(value);
    return Number.isFinite(number) ? number : this.#refuse(name, 'a number');
  }

  flag(name: string): boolean {
    return [true, 'true'].some((value) => value === this.#values[name]);
  }

  record(name: string): Params {
    const value = this.#json(name);
    return isRecord(value) ? new Params(value) : this.#refuse(name, 'a record');
  }

  records(name: string): Params[] {
    const list = this.#json(name);
    if (!Array.isArray(list) || !list.every(isRecord)) return this.#refuse(name, 'a list of records');
    return list.map((one) => new Params(one));
  }

  /** All parameters except these, without validation, for records that are only stored. */
  without(...names: readonly string[]): Values {
    return Object.fromEntries(Object.entries(this.#values).filter(([name]) => !names.includes(name)));
  }

  list(name: string): unknown[] {
    const value = this.#json(name);
    return Array.isArray(value) ? value : this.#refuse(name, 'a list');
  }

  #json(name: string): unknown {
    const value = this.#values[name];
    if (typeof value !== 'string') return value;
    try {
      return JSON.parse(value);
    } catch {
      return this.#refuse(name, 'JSON');
    }
  }

  #refuse(name: string, wanted: string): never {
    throw new Refusal(400, `${name} must be ${wanted}`);
  }
}

const isRecord = (value: unknown): value is Values =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Parses a wallet, as the app sends it. */
export function walletOf(params: Params): AddressesObj {
  const optional = (family: 'evm' | 'btc' | 'svm') => (params.has(family) ? { [family]: params.text(family) } : {});
  return { masterPubKey: params.text('masterPubKey'), ...optional('evm'), ...optional('btc'), ...optional('svm') };
}

export function addressOf(params: Params): AddressEntry {
  const chainType = params.text('chainType');
  if (chainType !== 'evm' && chainType !== 'btc' && chainType !== 'svm')
    throw new Refusal(400, 'chainType must be evm, btc or svm');
  return { walletAddress: params.text('walletAddress'), chainType };
}

/** The rows of the requested page. Pages are counted from 0. */
export function page<Row>(rows: readonly Row[], params: Params, usualSize: number, pageName = 'pageNumber'): Row[] {
  const size = params.number('pageSize', usualSize);
  const start = params.number(pageName, 0) * size;
  return rows.slice(start, start + size);
}
