/*
 * Checks the import rules on short made-up sources, without reading the real folders. The table
 * gives `brokenRules` one file at a time, and the second test gives `circles` three files that
 * import each other.
 */
import { expect, it } from 'vitest';
import { brokenRules, circles } from './imports.ts';

// Each row holds a path, its source and a part of the expected message; an empty third entry means
// that the import is allowed.
it.each([
  ['foundation/a.ts', "import { x } from '#/ui/atoms/x';", 'stands above'],
  ['ui/lists/a.ts', "import type { x } from '../../foundation/x';", ''],
  ['ui/lists/a.ts', "import { x } from '../atoms/x';", ''],
  ['ui/atoms/a.ts', "import type { x } from '../lists/x';", 'stands above'],
  ['ui/rest/a.ts', '', 'no known folder'],
  ['send/screens/A.tsx', "import { x } from '#/wallet/useX';", ''],
  ['send/screens/A.tsx', "import { x } from '#/wallet/lib/x';", 'private file'],
  ['send/screens/A.tsx', "import { x } from '../lib/x';", ''],
  ['send/a.ts', "const camera = await import('expo-camera');", 'is for platform'],
  ['platform/a.ts', "import 'expo-camera';", ''],
  ['wallet/a.ts', "import {\n  Path,\n  Svg,\n} from 'react-native-svg';", 'is for ui'],
  ['chains/a.ts', "import { http } from 'viem';", ''],
  ['chains/load.ts', "export const load = () => import('../wallet/useX');", 'stands above'],
  ['wallet/a.ts', "import { loadChains } from '#/chains/load';", ''],
  ['wallet/a.ts', "import { sendEVM } from '#/chains/evm/send';", 'through loadChains'],
  ['wallet/a.ts', "import type {\n  SentTx,\n} from '#/chains/evm/transactions';", ''],
  ['ui/atoms/index.ts', "export { x } from './x';", 'collects'],
])('%s: %s', (path, text, broken) => {
  const sentences = brokenRules([{ path, text }]);
  // Needed for the allowed rows, as the check below passes for any text when `broken` is empty.
  expect(sentences).toHaveLength(broken ? 1 : 0);
  expect(sentences.join()).toContain(broken);
});

it('finds circular imports through types and lazy imports, and accepts two paths to one file', () => {
  const files = [
    { path: 'a.ts', text: "import { b } from './b.ts';\nimport { d } from './c/d.ts';" },
    { path: 'b.ts', text: "import type { d } from './c/d.ts';" },
    { path: 'c/d.ts', text: '' },
  ];
  expect(circles(files)).toEqual([]);
  const lazy = { path: 'c/d.ts', text: "export const open = () => import('../b.ts');" };
  // The search goes a, b, c/d and back to b, and the message leaves out a, which only leads into
  // the circle. It appears once, as files already followed are skipped.
  expect(circles([...files.slice(0, 2), lazy])).toEqual(['b → c/d → b is a circle']);
});
