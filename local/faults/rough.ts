import { setTimeout as pause } from 'node:timers/promises';
import type { Answer } from '../door.ts';
import { whatIsAsked, type Asked } from './asked.ts';
import { chances, type Chance } from './chance.ts';
import { looseFields } from './looseFields.ts';

/** The shortest and the longest time that an answer takes, in milliseconds. */
const DELAYS = [200, 2000] as const;

/** The app's own files, other people's pages and the switchboard answer at once, as ever. */
const services = /^\/(staging\/)?(api|graphql|governance|evm|solana|bitcoin|outside)\//;

/**
 * The same answers, as servers far away give them: late, now and then without an optional field, and with numbers written
 * one way or the other. The nth answer to a kind of question is always altered alike for one seed.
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

/** Without ids and addresses, which differ from one wallet to the next. */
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

/** A number as text; a numeric text as a number, where that loses nothing. */
function otherForm(value: unknown): unknown {
  if (typeof value === 'number') return String(value);
  return typeof value === 'string' && String(Number(value)) === value ? Number(value) : value;
}
