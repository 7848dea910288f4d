/*
 * Pins the exact colours that the contrast rules give for the real themes, so a changed theme
 * colour or mixing step shows up here.
 */
import { expect, test } from 'vitest';
import { inkOf, inkOn, largeContrast } from './readable';
import { Themes } from './themes';

// After the index come the accent for small text, the accent for large text, then green, red and
// orange for small text. Theme 5's accent is readable as it is, so both columns are equal; theme
// 6's `#FE8A8B` passes for large text but is lightened to `#FE9091` for small text.
test.each([
  [0, '#7E6553', '#A0816A', '#197B66', '#A85555', '#8C5B00'],
  [1, '#73691E', '#92881F', '#257763', '#9F5553', '#895E10'],
  [2, '#5C6A85', '#788BAE', '#197B66', '#A85555', '#8C5B00'],
  [3, '#895B5B', '#B77979', '#197B66', '#A85555', '#8C5B00'],
  [4, '#477359', '#578C6C', '#197B66', '#A85555', '#8C5B00'],
  [5, '#FEE9CC', '#FEE9CC', '#5AC3AD', '#E29E9E', '#FFA500'],
  [6, '#FE9091', '#FE8A8B', '#5AC3AD', '#E29E9E', '#FFA500'],
  [7, '#6BBADC', '#5BB2D8', '#5AC3AD', '#E29E9E', '#FFA500'],
])('theme %i has readable accents', (index, accent, large, green, red, orange) => {
  const { colors } = Themes[index]!;
  // A readable colour is returned as the theme spells it, such as `#ffa500`, while mixes are in
  // upper case. Therefore orange is converted before the comparison.
  const { newThemeColor, greenText, redText, orangeText } = colors;
  expect([
    inkOf(colors, newThemeColor),
    inkOf(colors, newThemeColor, largeContrast),
    inkOf(colors, greenText),
    inkOf(colors, redText),
    inkOf(colors, orangeText).toUpperCase(),
  ]).toEqual([accent, large, green, red, orange]);
});

test('chips have black text where white would be unreadable, else the usual colour', () => {
  const dark = Themes[5]!.colors;
  expect([dark.greenText, dark.orangeText, dark.redText, dark.labelBG].map((fill) => inkOn(fill, dark))).toEqual(
    Array(4).fill('#000000'),
  );
  // White has a contrast of about 4.9 on this label, above the 4.5 needed, so the usual colour
  // stays.
  const blue = Themes[7]!.colors;
  expect(inkOn(blue.labelBG, blue)).toBe(blue.primaryText);
});
