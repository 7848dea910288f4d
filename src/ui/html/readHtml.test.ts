/*
 * Checks which blocks readHtml makes of ordinary markup, what it leaves out of markup with
 * scripts, foreign addresses or input fields, and that long broken input doesn't hold it up. The
 * first two tables compare the whole result, so a stray space, an extra run or a leftover picture
 * fails as well. The last test looks only at the first block, and relies on the time limit of the
 * test runner.
 */
import { expect, test } from 'vitest';
import { readHtml } from './readHtml';

const site = 'https://example.com';
/**
 * A block with a single run. The extra fields go to the run, such as bold; those of the block,
 * such as depth, are added beside the result.
 */
const words = (text: string, more: object = {}) => ({ runs: [{ text, ...more }] });

// Each row has a title, the HTML and the expected blocks. toEqual ignores undefined fields, so a
// row names only those that are set. In the list, "b" keeps its marker "2." although a <p> starts
// after the <li>: ending a block without words doesn't use up the marker. In the last row, "1 < 2"
// gives three runs, as a lone "<" is a token of its own.
test.each([
  ['plain words', 'Assalamu  alaikum,\n Amina ', [words('Assalamu alaikum, Amina')]],
  [
    'markup within a line',
    '<p>We <b>never</b> ask. <i>Who <u>does</u></i> <s>lies</s></p>',
    [
      {
        runs: [
          { text: 'We ' },
          { text: 'never', bold: true },
          { text: ' ask. ' },
          { text: 'Who ', italic: true },
          { text: 'does', italic: true, underlined: true },
          { text: ' ' },
          { text: 'lies', struck: true },
        ],
      },
    ],
  ],
  ['named characters', 'Caf&eacute; &AMP; &frac12; &euro;&nbsp;5', [words('Café &AMP; ½ €\u00a05')]],
  [
    'lines',
    'One<br>two<hr/>three<div>four</div>',
    [{ runs: [{ text: 'One' }, { text: '\n' }, { text: 'two' }] }, 'line', words('three'), words('four')],
  ],
  [
    'headings and lists',
    '<h2>Terms</h2><ol><li>a<li><p>b</p><ul><li>c</li></ul></ol>',
    [
      { ...words('Terms', { bold: true }), heading: 2 },
      { ...words('a'), depth: 1, marker: '1.' },
      { ...words('b'), depth: 1, marker: '2.' },
      { ...words('c'), depth: 2, marker: '•' },
    ],
  ],
  [
    'links',
    `<a href="${site}/a?b=1&amp;c=2">one</a> <a href='www.example.com:8080/x'>two</a> <A HREF=mailto:a@b.c>three</A>`,
    [
      {
        runs: [
          { text: 'one', link: `${site}/a?b=1&c=2` },
          { text: ' ' },
          { text: 'two', link: 'https://www.example.com:8080/x' },
          { text: ' ' },
          { text: 'three', link: 'mailto:a@b.c' },
        ],
      },
    ],
  ],
  [
    'pictures',
    `See <a href="${site}"><img alt="A star" src="${site}/star.png"></a> here`,
    [words('See'), { picture: `${site}/star.png`, description: 'A star', link: site }, words('here')],
  ],
  [
    'characters',
    '&lt;b&gt; 5 &euro; &#1587;&#x41; &constructor; &#xD800; 1 < 2',
    [{ runs: [{ text: '<b> 5 € سA &constructor; \ufffd 1 ' }, { text: '<' }, { text: ' 2' }] }],
  ],
])('%s', (_, html, blocks) => expect(readHtml(html)).toEqual(blocks));

/** Only the word "safe" remains of each. */
test.each([
  '<script>alert(1)</script>safe',
  '<ScRiPt src="https://evil.example/x.js"></sCrIpT >safe',
  'safe<script>alert(1)',
  '<style>p { background: url(https://evil.example) }</style>safe',
  '<iframe src="https://evil.example">x</iframe>safe<iframe srcdoc="<b>x</b>">',
  '<form action="https://evil.example">Your phrase: <input name="phrase"><button>Send</button></form>safe',
  '<svg onload="alert(1)"><a>x</a></svg>safe',
  '<!-- <b>x</b> -->safe<!-- x',
  '<p onclick="alert(1)" style="position:fixed">safe</p>',
  '<img src="x" onerror="alert(1)">safe',
  `<img src="https://a.example/'&quot;)x">safe`,
  '<img src="data:image/svg+xml;base64,PHN2Zz4=">safe',
  '<img src="http://tracker.example/x.png">safe',
  '<a href="javascript:alert(1)">safe</a>',
  '<a href=" java&#10;script&colon;alert(1)">safe</a>',
  '<a href="data:text/html,<script>alert(1)</script>">safe</a>',
  '<a href="intent://x#Intent;end">safe</a>',
  '<a href="file:///etc/hosts">safe</a>',
  '<a href="/relative">safe</a>',
  '<a href="https&#58;evil">safe</a>',
  '<a title=">" href="tel:123">safe</a>',
])('%s', (html) => expect(readHtml(html)).toEqual([words('safe')]));

// Each part aims at another branch of the patterns, such as open quotes, comments or tags without
// an end. "<b>x" also tries deep nesting, where the limit on open elements keeps the cost of each
// word low.
test('no text blocks the app', () => {
  // A regular expression that backtracks would take minutes for these, and the test would time out.
  const parts = ['<a ', '<b>x', '<a "', '<!--', '&#', '<a b', ' ', '</b', `<a '"`, '<script>', '<a href=x ', 'x'];
  // The </p> ends the first block before the repeated part begins, so whatever becomes of the rest
  // can't change it.
  for (const part of parts) expect(readHtml(`<p>safe</p><b ${part.repeat(50_000)}`)[0]).toEqual(words('safe'));
});
