import { originOf } from '#/foundation/origin';
import { oneLine } from './messageText';

/** A dApp's description of itself. */
export interface DappProfile {
  name: string;
  description: string;
  url: string;
  icons: readonly string[];
}

/** Nobody has checked it before: a dApp could send anything in place of its name. */
export const isProfile = ({ name, description, url, icons }: DappProfile): boolean =>
  Array.isArray(icons) && [name, description, url, ...icons].every((text: unknown) => typeof text === 'string');

/** Cut short, as a long name would push the dApp's request out of sight. */
export const nameOf = ({ name }: Pick<DappProfile, 'name'>): string => oneLine(name, 50);

/** Shows only the origin of the URL: the rest could imitate another site. */
export const introduction = ({ description, url }: DappProfile): string[] =>
  [oneLine(description), originOf(url)].filter(Boolean);
