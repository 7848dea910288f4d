/*
 * Runs the injected script in a bare context, with an EventTarget posing as the window, and
 * compares the messages posted to it with the texts that reach the web view bridge.
 */
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { ZEMRA_COMMUNICATION_JS } from './pageScript';

test("only the page's own requests are passed on to the app, unchanged", () => {
  const page = new EventTarget();
  const relayed: unknown[] = [];
  const origin = 'https://shop.example';
  const window = Object.assign(page, {
    location: { origin },
    ReactNativeWebView: { postMessage: (text: unknown) => relayed.push(text) },
  });
  const scope = { window, Event };
  // Android runs the script more than once in a page.
  expect([1, 2].map(() => runInNewContext(ZEMRA_COMMUNICATION_JS, scope))).toEqual([true, true]);
  // The script keeps its variables inside a function, so the page's global scope gains no names.
  expect(Object.keys(scope)).toEqual(['window', 'Event']);

  const request = '{ "request":"tx_request",  "extra": 1, "serviceId":"zemra_test" }';
  const ignored = ['plain words', 'null', '{}', '{"serviceId":""}', '"text"', { serviceId: 'zemra_test' }, undefined];
  for (const data of [...ignored, request]) page.dispatchEvent(new MessageEvent('message', { data, origin }));
  // This is the same text that was just relayed, so the foreign origin alone must keep it out.
  page.dispatchEvent(new MessageEvent('message', { data: request, origin: 'https://frame.example' }));
  expect(relayed).toEqual([request]);
});
