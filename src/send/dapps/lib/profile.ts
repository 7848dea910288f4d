import { originOf } from '#/foundation/origin';
import { oneLine } from './messageText';

/** How a dApp introduces itself. */
export interface DappProfile {
  name: string;
  description: string;
  url: string;
  icons: readonly string[];
}

/** Nobody has looked at it before us: a dApp could send anything in the place of its name. */
export const isProfile = ({ name, description, url, icons }: DappProfile): boolean =>
  Array.isArray(icons) && [name, description, url, ...icons].every((text: unknown) => typeof text === 'string');

/** A long name would push out of sight what the dApp asks for. */
export const nameOf = ({ name }: Pick<DappProfile, 'name'>): string => oneLine(name, 50);

/** Of its address only the site is proven; the rest could name another one. */
export const introduction = ({ description, url }: DappProfile): string[] =>
  [oneLine(description), originOf(url)].filter(Boolean);
