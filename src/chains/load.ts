/**
 * Loads everything heavy about chains: keys, signing, node clients. The web build moves what two lazily loaded parts
 * share into the first load, so this is the only `import()` that leads there.
 *
 *     const { sendEVM } = await loadChains();
 */
export const loadChains = () => import('./heavy');
