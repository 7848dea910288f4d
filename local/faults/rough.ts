import { setTimeout as pause } from 'node:timers/promises';
import type { Answer } from '../httpServer.ts';
import { whatIsAsked, type Asked } from './asked.ts';
import { chances, type Chance } from './chance.ts';
import { looseFields } from './looseFields.ts';

/** Minimum and maximum latency of an answer, in ms. */
const DELAYS = [200, 2000] as const;

/** Paths that are affected. The app's own files, other pages and the switchboard answer at once. */
const services = /^\/(staging\/)?(api|graphql|governance|evm|solana|bitcoin|outside)\//;

/**
 * Makes answers like those of distant servers: with latency, now and then without an optional field, and with numbers
 * as text or as numbers. The nth answer to a kind of request is always changed in the same way for one seed.
 */
export function rough(answer: Answer, seed: number): Answer {
  const chance = chances(seed);
  const counts = new Map<string, number>();
  return async (request, sent) => {
    if (!services.test(`${new URL(request.url).pathname}/`)) return answer(request, sent);
    const asked = await whatIsAsked(request);
    const question = kindOf(asked);
    const count = (counts.get(question) ?? 0) + 1;
    counts.set(question, count);

    const response = await answer(request, sent);
    const [shortest, longest] = DELAYS;
    await pause(shortest + (longest - shortest) * chance(question, count));
    const loose = looseFieldsOf(asked);
    if (!loose || !response.headers.get('content-type')?.includes('json')) return response;
    const altered = loosened(await response.json(), loose, (place) => chance(question, count, place));
    return Response.json(altered, { status: response.status });
  };
}

/** Kind of a request, without ids and addresses, which differ between wallets. */
const kindOf = ({ method, path, fields, calls }: Asked): string =>
  [method, path.replaceAll(/\/\w{20,}/g, ''), ...fields, ...calls.map((call) => call.method)].join(' ');

const looseFieldsOf = ({ path, fields }: Asked) =>
  looseFields.find(({ at }) => fields.includes(at) || path.replace(/\/$/, '').endsWith(at));

type Loose = NonNullable<ReturnType<typeof looseFieldsOf>>;

function loosened(value: unknown, loose: Loose, chance: Chance, place = ''): unknown {
  if (Array.isArray(value)) {
    return value.map((one: unknown, index) => loosened(one, loose, chance, `${place}.${index}`));
  }
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, field]: [string, unknown]) => {
      const here = `${place}.${name}`;
      if (loose.optional?.includes(name) && chance(here) < 0.3) return [name, null];
      if (loose.eitherForm?.includes(name) && chance(here) < 0.5) return [name, otherForm(field)];
      return [name, loosened(field, loose, chance, here)];
    }),
  );
}

/** Turns a number into text, and numeric text into a number if that loses nothing. */
function otherForm(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && String(Number(value)) === value ? Number(value) : value;
}
