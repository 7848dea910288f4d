/*
 * Serves a fixed set of messages, dated back from the time when the account was created, and
 * remembers which ones were read. Each request builds the messages anew and combines them with the
 * read ids of the device's account. Reading filters by scope and then cuts out a page; marking
 * adds ids to the same set, so later requests see them.
 */
import type { Deployment } from './deployment.ts';
import type { Device } from './devices.ts';
import { page } from './params.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';

/**
 * In milliseconds, the unit of the account's createdAt.
 */
const hour = 60 * 60 * 1000;

interface Message {
  readonly scope: 'Individual' | 'Global';
  /** Its age when the user registers. */
  readonly hoursBefore: number;
  readonly title: string;
  readonly content: string;
  /** HTML; a message without it is shown as plain text. */
  readonly rawContent?: string;
}

/**
 * The position gives the id, from 1, so a message inserted in the middle would shift the read
 * marks of those after it. Nothing sorts the list: keep hoursBefore ascending to have the newest
 * first.
 */
const messages = (pages: string): readonly Message[] => [
  {
    scope: 'Individual',
    hoursBefore: 0,
    title: 'Welcome to Zemra Wallet',
    content: 'Assalamu alaikum! Some coins are waiting in your wallet.',
    rawContent: `<p>Assalamu alaikum!</p><p>Some coins are waiting in your wallet, so that you can send your first payment
      today. <a href="${pages}/maker/docs/first-steps">First steps</a></p>`,
  },
  {
    scope: 'Individual',
    hoursBefore: 0.05,
    title: 'Back up your recovery phrase',
    content: 'Twelve words on paper are the only way back to your coins if you lose this phone.',
  },
  {
    scope: 'Global',
    hoursBefore: 5,
    title: 'Four coins newly screened',
    content: 'Render, Helium, Pyth Network and Jupiter are now marked as halal.',
    rawContent: `<p>Our reviewers looked at four coins this week:</p>
      <ul><li><b>Render</b>: halal</li><li><b>Helium</b>: halal</li><li><b>Pyth Network</b>: halal</li>
      <li><b>Jupiter</b>: halal</li></ul><p><a href="${pages}/maker/screening">How we review</a></p>`,
  },
  {
    scope: 'Global',
    hoursBefore: 30,
    title: 'Zakat made simple',
    content: 'Add up what you own and see what is due, in gold, cash and coins.',
  },
  {
    scope: 'Global',
    hoursBefore: 76,
    title: 'Beware of false support',
    content: 'We never ask for your recovery phrase. Whoever does, wants your coins.',
    rawContent: '<p>We <b>never</b> ask for your recovery phrase. Whoever does, wants your coins.</p>',
  },
  {
    scope: 'Global',
    hoursBefore: 190,
    title: 'Fantom becomes Sonic',
    content: 'Fantom (FTM) can now be upgraded to Sonic (S).',
    rawContent: `<p>Fantom (FTM) can now be upgraded to Sonic (S). <a href="${pages}/sonic/upgrade">Upgrade</a></p>`,
  },
];

export function notificationTopic({ world }: Deployment): Topic {
  // Read message ids by account id, so devices of one account share them. They last as long as
  // this topic.
  const read = new Map<number, Set<number>>();
  // Stores the new set at once, so that ids added to the result are kept.
  const readBy = ({ account }: Device) => {
    const ids = read.get(account.id) ?? new Set<number>();
    read.set(account.id, ids);
    return ids;
  };
  // Replaces hoursBefore with a date: 0.05 hours puts a message 3 minutes before the account's
  // creation.
  const all = (device: Device) =>
    messages(`${world.url}/pages`).map(({ hoursBefore, ...message }, index) => ({
      ...message,
      id: index + 1,
      createdAt: new Date(device.account.createdAt - hoursBefore * hour).toISOString(),
      isRead: readBy(device).has(index + 1),
    }));

  return {
    own: {
      'GET /notifications': (params, device) => {
        const scope = params.text('scope');
        if (scope !== 'Individual' && scope !== 'Global') throw new Refusal(400, 'scope must be Individual or Global');
        const own = all(device).filter((message) => message.scope === scope);
        // The total counts all messages of the scope, not just this page.
        return { total: own.length, notifications: page(own, params, 40, 'pageNum') };
      },
      'PUT /notifications': (params, device) => {
        const ids = params.list('ids').map(Number);
        // Marks come before the answer is built, so the returned messages already have isRead
        // true. An id without a message changes nothing in the answer.
        for (const id of ids) readBy(device).add(id);
        return { notifications: all(device).filter(({ id }) => ids.includes(id)) };
      },
    },
  };
}
