/**
 * The addresses of a phrase that a user can choose from, with their balances. `tell` is called as soon as they are
 * derived, with empty balances, and again with the balances: explorers can be slow.
 */
import { isStaging } from '#/foundation/appState';
import { delayCode } from '#/foundation/timing/delayCode';
import type { DerivationPath, EncryptedValue } from '#/foundation/types';
import { evmPaths } from '../evm/paths';
import { phraseSeed } from '../seed';
import { pathFamilies } from './families';
import type { PathFamily } from './pathFamily';

type Tell<Choices> = (choices: Choices) => void;
type Choices = readonly DerivationPath[];

export interface FamilyChoices {
  evm: Choices;
  btc: Choices;
  svm: Choices;
}

/** All three families, from one seed. Three empty lists when the phrase is not valid. */
export async function getPaths(phrase: EncryptedValue, tell?: Tell<FamilyChoices>): Promise<FamilyChoices> {
  let all: FamilyChoices = { evm: [], btc: [], svm: [] };
  const join = (part: Partial<FamilyChoices>) => {
    all = { ...all, ...part };
    tell?.(all);
  };
  try {
    const seed = await phraseSeed(phrase);
    await Promise.all([
      choicesOf(pathFamilies.evm, seed, (evm) => join({ evm })),
      choicesOf(pathFamilies.btc, seed, (btc) => join({ btc })),
      choicesOf(pathFamilies.svm, seed, (svm) => join({ svm })),
    ]);
  } catch {
    // The error comes from code that handled the phrase, so its message is not logged.
    console.debug('No addresses to choose from');
    join({ evm: [], btc: [], svm: [] });
  }
  return all;
}

/**
 * The EVM accounts, with balances on the chain of a coin type. Like the two below, it rejects when the phrase is not
 * valid.
 */
export const getEvmPaths = async (phrase: EncryptedValue, coinType?: number, tell?: Tell<Choices>): Promise<Choices> =>
  choicesOf(evmPaths(coinType), await phraseSeed(phrase), tell);

export const getBtcPaths = async (phrase: EncryptedValue, tell?: Tell<Choices>): Promise<Choices> =>
  choicesOf(pathFamilies.btc, await phraseSeed(phrase), tell);

export const getSvmPaths = async (phrase: EncryptedValue, tell?: Tell<Choices>): Promise<Choices> =>
  choicesOf(pathFamilies.svm, await phraseSeed(phrase), tell);

async function choicesOf<Path extends number | string>(
  { paths, address, balances }: PathFamily<Path>,
  seed: Uint8Array,
  tell?: Tell<Choices>,
): Promise<Choices> {
  const testnet = isStaging();
  const choices: DerivationPath[] = [];
  for (const path of paths) {
    // A phone takes some 10 ms for each address: let it draw in between.
    await delayCode(1);
    choices.push({ path, address: address(seed, path, testnet), balance: '', default: path === paths[0] });
  }
  tell?.(choices);
  const held = await balances(
    choices.map((choice) => choice.address),
    testnet,
  );
  const complete = choices.map((choice, index) => ({ ...choice, balance: held[index] ?? '0' }));
  tell?.(complete);
  return complete;
}
