/*
 * Renders the phone form of the web page with a mocked web view, then calls the captured listeners
 * in the order in which iOS reports a tapped link.
 */
import { render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
// With its extension, this is the form for phones.
import { WebPage } from './webPage.tsx';

type Listeners = Record<'onLoadStart' | 'onLoadProgress', (event: { nativeEvent: object }) => void>;

/**
 * Hoisted because the mock factories move above the imports and need it there.
 */
const view = vi.hoisted((): { listeners?: Listeners } => ({}));
vi.mock('react-native-webview', () => ({ WebView: (props: Listeners) => void (view.listeners = props) }));
vi.mock('./device', () => ({ isIOS: true }));

test.each([
  ['the next page, a file or another app', [0.1, 0.5, 1], [true, false]],
  ['a place in the same page', [], []],
])('on iPhones, a tapped link shows a loading sign only while it loads: %s', (_name, progress, expected) => {
  const signs: boolean[] = [];
  // Repeats are dropped: progress 0.1 and 0.5 both report true, and 1 reports false, which leaves
  // two signs.
  render(<WebPage url="https://x.example" onLoading={(sign) => signs.at(-1) !== sign && signs.push(sign)} />);
  view.listeners?.onLoadStart({ nativeEvent: { loading: false } });
  for (const part of progress) view.listeners?.onLoadProgress({ nativeEvent: { progress: part } });
  expect(signs).toEqual(expected);
});
