/**
 * The way to the WalletConnect library, which is for the shell alone. The web build moves what two lazily loaded parts
 * share into the first load, so this is the only `import()` that leads there.
 */
export const loadWC = () => import('./walletConnect/client');
