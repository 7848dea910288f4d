import { useEffect, useState } from 'react';
import type { FamilyChoices } from '#/chains/derivations/choices';
import { loadChains } from '#/chains/load';

interface Found {
  choices: FamilyChoices;
  /** The addresses are known. Balances follow later. */
  isReady: boolean;
}

const none: Found = { choices: { evm: [], btc: [], svm: [] }, isReady: false };

/** Derives the addresses that a phrase can have in each chain family. None for an invalid phrase. */
export function useAddressChoices(phrase: string | undefined): Found {
  const [found, setFound] = useState(none);
  useEffect(() => {
    if (!phrase) return undefined;
    let isWanted = true;
    const tell = (choices: FamilyChoices, isOver = false) => {
      const isReady = isOver || Object.values(choices).every(({ length }: FamilyChoices['evm']) => length > 0);
      if (isWanted) setFound({ choices, isReady });
    };
    const find = async () => {
      const { getPaths } = await loadChains();
      tell(await getPaths(phrase, tell), true);
    };
    void find();
    return () => void (isWanted = false);
  }, [phrase]);
  return found;
}
