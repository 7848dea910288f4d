import { madeUp } from './madeUp.ts';
import type { Topic } from './topic.ts';

const people = ['Amina Rahman', 'Yusuf Demir', 'Khadija Haddad', 'Omar Siddiqui', 'Maryam Abdullah'];

/** Some have one address, some a list: the app reads both forms. */
const contacts = people.map((name, index) => {
  const walletAddress = madeUp.evm(name);
  return index % 2 === 0 ? { name, walletAddress } : { name, walletAddresses: [{ walletAddress }] };
});

export const contactTopic = (): Topic => ({
  own: { 'GET /user/contacts': () => contacts },
});
