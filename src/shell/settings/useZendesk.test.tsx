/*
 * Checks the two ways `useZendesk` can go when a native chat exists: it opens, or it fails and the
 * web page takes its place. The platform modules are replaced by mocks, while the real store is
 * provided because the hook's services read from it.
 */
import { act, renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { beforeEach, expect, test, vi } from 'vitest';
import { stateStore } from '#/foundation/store/stateStore';
import { openLink } from '#/platform/links';
import type { ChatOptions } from '#/platform/supportChat';
import { useZendesk } from './useZendesk';

/**
 * Vitest moves `vi.mock` calls above the imports. The mocks their factories use must therefore be
 * hoisted too, or they would not be initialised yet.
 */
const { init, startChat } = vi.hoisted(() => ({
  init: vi.fn<(accountKey: string, appId: string | null) => Promise<void>>(),
  startChat: vi.fn<(options: ChatOptions) => Promise<void>>(),
}));
// An object with both methods makes the hook take the phone branch. Without it a press would open
// the browser dialog.
vi.mock('#/platform/supportChat', () => ({ supportChat: { init, startChat } }));
vi.mock('#/platform/links', () => ({ openLink: vi.fn<typeof openLink>(async () => {}) }));

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>;

// Clears the recorded calls and the rejection set by another test. The mocks must still return
// promises, as the hook calls `catch` on their results.
beforeEach(() => {
  init.mockReset().mockResolvedValue(undefined);
  startChat.mockReset().mockResolvedValue(undefined);
});

test('phones open the native chat, without any data about the user', () => {
  const { result } = renderHook(useZendesk, { wrapper });
  expect(init.mock.calls).toEqual([['MadeUpChatAccountKeyForLocalUse1', '0'.repeat(48)]]);
  act(() => result.current.startChat());
  // Compares the full argument list, so any extra field, such as a user's name, would fail the
  // test.
  expect(startChat.mock.calls).toEqual([
    [{ department: 'Zemra Wallet Mobile App', localizedDismissButtonTitle: 'Dismiss' }],
  ]);
  expect(openLink).not.toHaveBeenCalled();
});

test("the support desk's page opens when the chat fails", async () => {
  startChat.mockRejectedValue(new Error('no screen'));
  const { result } = renderHook(useZendesk, { wrapper });
  act(() => result.current.startChat());
  // The page opens in the rejection's handler, which runs after `act` has returned, hence the
  // wait. `URLSearchParams` writes spaces as "+", so the match stops at the first word of the
  // department.
  await vi.waitFor(() => expect(openLink).toHaveBeenCalledWith(expect.stringContaining('department=Zemra')));
});
