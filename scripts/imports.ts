import { readdirSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

/** The architecture's layers, lowest first: each may import those before it. Features are side by side at the top. */
const floors = ['platform', 'assets', 'i18n', 'foundation', 'ui', 'chains'];
const topFloor = floors.length;

/** The folders of `ui`, lowest first: each may import those before it. */
const uiFolders = [
  'atoms',
  'navigation',
  'charts',
  'html',
  'tours',
  'inputs',
  'lists',
  'frame',
  'dialogs',
  'receipts',
  'web',
  'gallery',
];

/** Packages that only one layer may import. */
const reserved: { packages: RegExp; owners: string[] }[] = [
  {
    packages:
      /^(expo-(?!router|status-bar|linear-gradient)|@react-native-(async-storage|community|firebase)\/|react-native-(webview|quick-crypto|get-random-values|zendesk.*)|@walletconnect\/react-native-compat)/,
    owners: ['platform'],
  },
  { packages: /^(react-native-svg|expo-linear-gradient)/, owners: ['ui'] },
  { packages: /^(expo-router|expo-status-bar)/, owners: ['shell'] },
  { packages: /^(viem|@scure|@solana|@noble\/curves)/, owners: ['chains'] },
  { packages: /^(@reown|@walletconnect\/(?!react-native-compat))/, owners: ['shell'] },
];

/**
 * Files of `chains` that other layers may import directly. All others would pull the chains' libraries into the first
 * load.
 */
const lightChains =
  /^chains\/(load|kept|outcomes|payOnce|resume|supported|invalidAddress|explorer|derivations\/(rows|useDerivationPaths)|bitcoin\/amounts)$/;

export interface SourceFile {
  /** Path below `src/`. */
  path: string;
  text: string;
}

/** Matches imports, and whether they import only types. */
const imports = /(^(?:import|export)\s+type\s[^'"]*?)?(?:from\s+|import\s*\(\s*|^import\s+)['"]([^'"]+)['"]/gm;
const floorOf = (area: string) => (floors.includes(area) ? floors.indexOf(area) : topFloor);

/** Resolves an import: `./b` in `a/x.ts` is `a/b`, and so is `#/a/b`. Undefined for packages. */
function localPath(from: string, specifier: string): string | undefined {
  if (specifier.startsWith('#/')) return specifier.slice(2);
  // JSON data, such as the app's name and version, belongs to no layer.
  if (!specifier.startsWith('.') || specifier.endsWith('.json')) return undefined;
  return new URL(specifier, `file:///${from}`).pathname.slice(1);
}

/** One message for each import that breaks a rule. */
export function brokenRules(files: SourceFile[]): string[] {
  return files.flatMap(({ path, text }) => {
    const area = path.split('/')[0] ?? '';
    const isTest = /\.test\.tsx?$/.test(path);
    if (/(^|\/)index\.tsx?$/.test(path)) return [`${path} collects: import the single files instead`];
    if (area === 'ui' && !uiFolders.includes(path.split('/')[1] ?? '')) return [`${path} is in no known folder of ui`];
    if (isTest) return [];
    return Array.from(text.matchAll(imports), ([, isType, specifier = '']) => {
      const target = localPath(path, specifier);
      if (target === undefined) {
        const rule = reserved.find(({ packages }) => packages.test(specifier));
        return rule && !rule.owners.includes(area)
          ? `${path} imports ${specifier}, which is for ${rule.owners.join(' and ')}`
          : '';
      }
      const [targetArea = '', ...rest] = target.split('/');
      if (targetArea === area) {
        const [folder = '', above = ''] = [path, target].map((file) => file.split('/')[1]);
        return area === 'ui' && uiFolders.indexOf(above) > uiFolders.indexOf(folder)
          ? `${path} imports ui/${above}, which stands above it`
          : '';
      }
      if (floorOf(targetArea) > floorOf(area)) return `${path} imports ${targetArea}, which stands above it`;
      if (floorOf(targetArea) === topFloor && rest.length > 1) return `${path} imports a private file of ${targetArea}`;
      if (targetArea === 'chains' && !isType && !lightChains.test(target)) {
        return `${path} imports ${target}, which comes through loadChains()`;
      }
      return '';
    }).filter(Boolean);
  });
}

/** Finds circular imports, each with its path. The linter misses those through types or lazy imports. */
export function circles(files: SourceFile[]): string[] {
  const named = (path: string) => path.replace(/\.tsx?$/, '');
  const needs = new Map(
    files.map(({ path, text }) => [
      named(path),
      Array.from(text.matchAll(imports), ([, , specifier = '']) => named(localPath(path, specifier) ?? '')),
    ]),
  );
  const seen = new Set<string>();
  const follow = (file: string, way: readonly string[]): string[] => {
    if (way.includes(file)) return [`${[...way.slice(way.indexOf(file)), file].join(' → ')} is a circle`];
    if (seen.has(file)) return [];
    seen.add(file);
    return (needs.get(file) ?? []).flatMap((next) => follow(next, [...way, file]));
  };
  return [...needs.keys()].flatMap((file) => follow(file, []));
}

const sources = (folder: string): SourceFile[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file))
    .map((file) => ({ path: file.replaceAll('\\', '/'), text: readFileSync(`${folder}/${file}`, 'utf8') }));

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const app = sources('src');
  const broken = [...brokenRules(app), ...circles(app), ...circles(sources('local'))];
  for (const sentence of broken) console.error(sentence);
  if (broken.length > 0) process.exitCode = 1;
}
