const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// EXPO_PUBLIC_* values are written into the cached modules: other values, another cache.
config.cacheVersion = Object.entries(process.env)
  .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
  .map((pair) => pair.join('='))
  .sort()
  .join('\n');

// A module runs when something of it is first used, not when the app starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// The fonts of the browser build.
config.resolver.assetExts.push('woff2');

// Left alone, Metro takes viem as ES module but viem/accounts and ox/* as CommonJS, and with them a second copy
// of the curves, whose tables would then be built twice. Their own `exports` name the right files. Immer would also come twice.
const modules = join(__dirname, 'node_modules');
const exportsOf = Object.fromEntries(
  ['viem', 'ox'].map((name) => [name, JSON.parse(readFileSync(join(modules, name, 'package.json'), 'utf8')).exports]),
);
const resolveNext = config.resolver.resolveRequest;
config.resolver.resolveRequest = (context, name, platform) => {
  const resolve = resolveNext ?? context.resolveRequest;
  // WalletConnect needs viem only for a kind of sign-in that the wallet doesn't offer. If it had it, all of viem would be
  // shared by two lazily loaded parts, and so move into the first load.
  if (name === 'viem' && /@walletconnect.utils/.test(context.originModulePath)) return { type: 'empty' };
  // Nor does it need these two native modules on phones: storage and random bytes are our own.
  if (/^(@react-native-async-storage\/async-storage|react-native-get-random-values)$/.test(name))
    return { type: 'empty' };
  // Its `exports` lack the file that its own `browser` table names; Metro finds it, but warns at each start.
  if (name === '@noble/hashes/crypto')
    return { type: 'sourceFile', filePath: join(modules, '@noble/hashes/crypto.js') };
  const [, library, rest = ''] = /^(viem|ox)(\/.+)?$/.exec(name) ?? [];
  const target = library && exportsOf[library][`.${rest}`]?.import;
  if (target) return { type: 'sourceFile', filePath: join(modules, library, target) };
  return resolve(
    /^((@noble|@scure)\/|immer$)/.test(name) ? { ...context, isESMImport: true } : context,
    name,
    platform,
  );
};

// Lazily loaded code is one bundle, not several: modules that two bundles share would move into the first load.
const serialize = config.serializer.customSerializer;
const joinLate = (entry, before, graph, options) => {
  const first = new Set();
  const add = (path) => {
    if (first.has(path)) return;
    first.add(path);
    for (const { absolutePath, data } of graph.dependencies.get(path)?.dependencies.values() ?? [])
      if (absolutePath && !data.data.asyncType) add(absolutePath);
  };
  add(entry);
  for (const [path, { dependencies }] of graph.dependencies)
    if (!first.has(path)) for (const { data } of dependencies.values()) data.data.asyncType = null;
  return serialize(entry, before, graph, options);
};
config.serializer.customSerializer = Object.assign(joinLate, serialize);

module.exports = config;
