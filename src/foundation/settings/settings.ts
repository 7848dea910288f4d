import type { Settings } from './form';
import { production } from './production';
import { staging } from './staging';
import { localWorld } from './world';

let built: { world: string; production: Settings; staging: Settings } | undefined;

/** The settings of one environment, by default production. Both exist at the same time, so call this at each use. */
export function settings(isStaging = false): Settings {
  const world = localWorld();
  if (built?.world !== world) built = { world, production: production(world), staging: staging(world) };
  return isStaging ? built.staging : built.production;
}
