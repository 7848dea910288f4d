import type { Settings } from './form';
import { production } from './production';
import { staging } from './staging';
import { localWorld } from './world';

let built: { world: string; production: Settings; staging: Settings } | undefined;

/** The settings of one environment; production's when none is named. Both are there at once, so ask at each use. */
export function settings(isStaging = false): Settings {
  const world = localWorld();
  if (built?.world !== world) built = { world, production: production(world), staging: staging(world) };
  return isStaging ? built.staging : built.production;
}
