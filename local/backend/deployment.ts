/*
 * Builds the state of one backend instance, which its topics then share. Chains come first, since
 * the tokens are derived from them, and the holdings from the tokens. Calling it again opens new
 * devices, holdings and verdicts, so production and staging don't mix.
 */
import type { Settings } from '../../src/foundation/settings/form.ts';
import { production } from '../../src/foundation/settings/production.ts';
import { staging } from '../../src/foundation/settings/staging.ts';
import type { Surroundings } from '../surroundings.ts';
import { knownTokens, type KnownToken } from './catalogue.ts';
import { listedChains, type ListedChain } from './listedChains.ts';
import { type Devices, openDevices } from './devices.ts';
import { type Holdings, openHoldings } from './holdings.ts';
import { type Gallery, openGallery } from './nfts/gallery.ts';
import { openVerdicts, type Verdicts } from './screening/verdicts.ts';

/** An instance of the mock backend, for production or staging, with the state that its topics share. */
export interface Deployment {
  readonly world: Surroundings;
  readonly isStaging: boolean;
  readonly settings: Settings;
  /**
   * Tokens refer to these same objects, and lookups compare them by identity. Don't replace them
   * with copies.
   */
  readonly chains: readonly ListedChain[];
  readonly tokens: readonly KnownToken[];
  readonly devices: Devices;
  readonly holdings: Holdings;
  readonly gallery: Gallery;
  readonly verdicts: Verdicts;
}

export function deploy(world: Surroundings, isStaging: boolean): Deployment {
  const chains = listedChains(isStaging);
  const tokens = knownTokens(chains);
  // The settings are made from the world's URL, so the addresses in them lead back to this local
  // server.
  return {
    world,
    isStaging,
    settings: (isStaging ? staging : production)(world.url),
    chains,
    tokens,
    devices: openDevices(),
    holdings: openHoldings(tokens),
    gallery: openGallery(world, chains),
    verdicts: openVerdicts(world.clock),
  };
}
