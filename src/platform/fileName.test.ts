/*
 * Checks that slashes, backslashes and line breaks become underscores, while dots and letters of
 * other scripts stay.
 */
import { expect, test } from 'vitest';
import { fileNameOf } from './fileName';

test.each([
  ['transaction', 'transaction.png'],
  ['../../databases/a', '.._.._databases_a.png'],
  ['USDC\\e\n', 'USDC_e_.png'],
  ['محفظة İş-1', 'محفظة İş-1.png'],
])('%j stays in its folder', (text, name) => expect(fileNameOf(text, 'png')).toBe(name));
