/*
 * Runs the address book against a test server and real storage, from the first load to a failing
 * read. Each test calls `start`, which imports the modules anew after `resetModules`, so that the
 * book counts as unread again and the state store is empty. What a test saves before `start` is
 * what the app finds as its stored book. Results are compared in two places, the state store
 * through `book` and the storage through `loadData`, since the two may differ after a failure.
 */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
import { readText } from '#/platform/store';
import { startTestServer, type TestServer } from '../api/testServer';
import { asTexts, loadData, saveTexts } from '../storage/cache';

// With `spy`, the storage functions keep working as they are, but a test can make a single
// `readText` call fail.
vi.mock('#/platform/store', { spy: true });

const server: TestServer = await startTestServer();
afterAll(server.close);

const aisha = { id: 1, n: 'Aisha', a: '0x1' };
const bilal = { id: 2, n: 'Bilal', a: '0x2' };

/** Starts the app anew, with a user who is logged in. */
async function start() {
  // Imported here and not at the top, as a module from before the reset would hold another state
  // store than `useContacts` does.
  const { stateStore } = await import('../store/stateStore');
  const { setAuthTokenRedux } = await import('../store/sections/userWallet');
  stateStore.dispatch(setAuthTokenRedux('abcdefghijkl'));
  return { ...(await import('./useContacts')), book: () => stateStore.getState().contactsCache.contactsData };
}

beforeEach(async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  vi.resetModules();
  server.asked.length = 0;
  server.give([{ name: 'Zaynab' }, { name: 'Omar', walletAddresses: [{ walletAddress: '0x3' }] }]);
  await saveTexts(asTexts({ contactsData: undefined }));
});

test("an empty address book starts with the backend's contacts that have an address", async () => {
  const { loadContacts, book } = await start();
  const time = Date.now();
  await loadContacts();
  const [entry, ...others] = Object.values(book());
  expect(others).toEqual([]);
  expect(entry).toEqual({ id: entry?.id, n: 'Omar', a: '0x3' });
  // Zaynab has no address and is left out, but still takes position 0. Omar's id is therefore the
  // load time plus 1, which is greater than `time` even within the same millisecond.
  expect(entry?.id).toBeGreaterThan(time);
  expect(await loadData('contactsData')).toEqual(book());
});

test("a contact that is added while the backend's list loads stays", async () => {
  let answer = () => {};
  const after = new Promise<void>((resolve) => (answer = resolve));
  server.answer(() => ({ body: { status: 200, data: [{ name: 'Omar', walletAddress: '0x3' }] }, after }));
  const { loadContacts, setContactList, book } = await start();
  const loading = loadContacts();
  // Once the request has arrived, `loadContacts` has already found the book empty. Only its second
  // check, after the answer, can now keep Omar out.
  await vi.waitFor(() => expect(server.asked).toHaveLength(1), { timeout: 20_000 });
  await setContactList({ 1: aisha });
  answer();
  await loading;
  expect(book()).toEqual({ 1: aisha });
  expect(await loadData('contactsData')).toEqual({ 1: aisha });
});

test('a contact that is added before the stored book has loaded joins it', async () => {
  await saveTexts(asTexts({ contactsData: { 1: aisha } }));
  const { setContactList, book } = await start();
  // Saving reads the stored book first, so Aisha joins Bilal. The second call finds the book
  // already read and replaces it, which removes Aisha.
  expect(await setContactList({ 2: bilal })).toBe(true);
  expect(book()).toEqual({ 1: aisha, 2: bilal });
  expect(await loadData('contactsData')).toEqual({ 1: aisha, 2: bilal });
  expect(await setContactList({ 2: bilal })).toBe(true);
  expect(await loadData('contactsData')).toEqual({ 2: bilal });
});

test("a book that can't be read is neither filled from the backend nor overwritten", async () => {
  await saveTexts(asTexts({ contactsData: { 1: aisha } }));
  const { loadContacts, setContactList, book } = await start();
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  await loadContacts();
  expect(server.asked).toEqual([]);
  // The failed read left the book unread, so saving tries to read it again. This failure makes it
  // return false before anything is written.
  vi.mocked(readText).mockRejectedValueOnce(new Error('disk'));
  expect(await setContactList({ 2: bilal })).toBe(false);
  expect(book()).toEqual({ 2: bilal });
  expect(await loadData('contactsData')).toEqual({ 1: aisha });
});
