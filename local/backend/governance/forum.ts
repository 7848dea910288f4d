/*
 * Defines the records of the governance forum and fills it with sample content. Categories and
 * authors come first, then proposals and threads, and comments last, because they refer to the ids
 * of the others. Times are given as ages, counted back from the moment of opening, so the samples
 * look equally fresh on every start. The returned arrays are the store itself, and the API puts
 * new records at their front.
 */
import { randomUUID } from 'node:crypto';
import type { People, Profile } from './people.ts';

/**
 * What proposals, threads and comments have in common. The author is held as a whole profile, not
 * as an id, so that queries can select his fields.
 */
interface Dated {
  readonly id: string;
  readonly profile: Profile;
  readonly createdAt: string;
  readonly updatedAt: string;
}

export interface Category {
  readonly id: string;
  readonly title: string;
  readonly description: string;
}

export interface Proposal extends Dated {
  readonly title: string;
  readonly description: string;
  /** "LIVE", "ENDED", "CANCELLED", "REJECTED"; anything else is in review. */
  readonly status: string;
  /** Its number on the voter contract. */
  readonly contractIndex: number;
  readonly category?: Category;
  /**
   * A choice's contractIndex is its number within the proposal, and goes to the contract together
   * with the proposal's own when votes are read.
   */
  readonly choices: readonly { readonly contractIndex: number; readonly content: string }[];
  readonly startDate: string;
  readonly endDate: string;
}

export interface Thread extends Dated {
  readonly title: string;
  readonly description: string;
  readonly categories: readonly Category[];
}

/**
 * The ids in proposal and thread tell what it is about, and the comments query compares them. A
 * reply is found only through the replies of its parent.
 */
export interface Comment extends Dated {
  readonly content: string;
  readonly proposal?: string;
  readonly thread?: string;
  readonly replies: readonly Comment[];
}

const hour = 3_600_000;
const day = 24 * hour;
/**
 * A negative age gives a time in the future, which proposals use for their end.
 */
const ago = (ms: number): string => new Date(Date.now() - ms).toISOString();

/**
 * With the default age of 0 the record is made now, as for posts that come in through the API.
 */
export const dated = (profile: Profile, age = 0): Dated => ({
  id: randomUUID(),
  profile,
  createdAt: ago(age),
  updatedAt: ago(age),
});

/**
 * The keys are also the type of a proposal's topic, so a misspelt one doesn't compile. Their order
 * counts as well: the sample threads take the first category, Community.
 */
const titles = {
  Community: 'Meetings, languages, and who speaks for us',
  Treasury: 'What is paid for out of what all own',
  Product: 'What the wallet should do next',
  Rewards: 'How much voters earn, and for what',
};

/** Sample proposals, threads and comments. */
export function openForum(people: People) {
  const categories = Object.entries(titles).map(([title, description]) => ({ id: randomUUID(), title, description }));
  const category = (title: keyof typeof titles) => categories.find((one) => one.title === title);
  const olive = people.named('olive_tree', 340);
  const noor = people.named('noor', 125);
  const idris = people.named('idris', 60);
  const nobody = people.nameless();

  // Voting lasts seven days from the start. At an age of 2 days, the end is ago(-5 days), so five
  // days ahead; at 23 days it was 16 days ago. The status is not derived from this, so age and
  // status must be chosen to match. Choices are numbered from 0 in the order given, and votes are
  // read by these numbers, so reordering the texts would give them each other's votes.
  const proposal = (
    profile: Profile,
    age: number,
    status: string,
    contractIndex: number,
    topic: keyof typeof titles,
    title: string,
    description: string,
    choices: readonly string[],
  ): Proposal => ({
    ...dated(profile, age),
    status,
    contractIndex,
    category: category(topic),
    title,
    description,
    choices: choices.map((content, index) => ({ contractIndex: index, content })),
    startDate: ago(age),
    endDate: ago(age - 7 * day),
  });

  // Kept apart from the list because the comments below need its id.
  const meeting = proposal(
    olive,
    2 * day,
    'LIVE',
    2,
    'Community',
    'Where shall the KOVA community meet next year?',
    'One weekend in May, with a day for builders and a day for everyone. The place with most votes is booked in January.',
    ['Istanbul', 'Kuala Lumpur', 'Online only'],
  );
  // Only the LIVE and ENDED ones need a true contract number, here 2, 1 and 0. The 9 of the others
  // is never looked up, since no votes are read for them.
  const proposals: Proposal[] = [
    meeting,
    proposal(
      noor,
      23 * day,
      'ENDED',
      1,
      'Treasury',
      'What shall the first public grant go to?',
      'There are 150,000 KOVA for one project that serves people beyond our own circle. Reports come every month.',
      ['Clean water in Sindh', 'Schoolbooks', 'Keep it for next year'],
    ),
    proposal(
      idris,
      58 * day,
      'ENDED',
      0,
      'Rewards',
      'Shall weekly rewards fall more slowly?',
      'Rewards get smaller every week. With half of that fall they would last for eight years instead of four.',
      ['Yes, more slowly', 'No, as it is'],
    ),
    proposal(nobody, 9 * day, 'REJECTED', 9, 'Rewards', 'Double all rewards at once', 'Everybody would like it.', [
      'Yes',
      'No',
    ]),
    proposal(
      idris,
      31 * day,
      'CANCELLED',
      9,
      'Product',
      'A second colour for the coin',
      'Withdrawn: the question was answered in the discussion.',
      ['Green', 'Blue'],
    ),
    proposal(
      noor,
      5 * hour,
      'IN REVIEW',
      9,
      'Product',
      'Reminders before a vote ends',
      'Many of us forget. One message on the last evening would be enough.',
      ['Yes, one reminder', 'No reminders'],
    ),
  ];

  const threads: Thread[] = [
    {
      ...dated(idris, 4 * day),
      title: 'How do you explain locking to your parents?',
      description: 'Mine think that the coins are gone. What words worked for you?',
      categories: categories.slice(0, 1),
    },
    {
      ...dated(olive, 12 * day),
      title: 'Translations into Hausa and Bengali',
      description: 'Two of us have begun. Who reads them a second time?',
      categories: categories.slice(0, 1),
    },
  ];

  // A reply is given the same target as its parent, but stands only in the parent's list, so it
  // isn't part of the total that the API reports.
  const comment = (
    profile: Profile,
    age: number,
    content: string,
    of: { proposal?: string; thread?: string },
    replies: readonly Comment[] = [],
  ): Comment => ({ ...dated(profile, age), content, ...of, replies });
  const here = { proposal: meeting.id };
  // Takes whichever thread comes first, so a sample put before it would inherit these comments.
  const there = { thread: threads[0]?.id };
  const comments: Comment[] = [
    comment(noor, 5 * hour, 'Istanbul is one flight away for most of us.', here, [
      comment(idris, 4 * hour, 'From Jakarta it is two.', here, [comment(noor, 3 * hour, 'True. Sorry!', here)]),
    ]),
    comment(nobody, day, 'Please stream the talks, wherever it is.', here),
    comment(olive, 3 * day, 'A box with a clock on it. You still own what is in the box.', there, [
      comment(idris, 2 * day, 'That worked, thank you.', there),
    ]),
  ];
  return { categories, proposals, threads, comments };
}
