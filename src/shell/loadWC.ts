/**
 * Code splitting: loads the WalletConnect library, for the shell only. The bundler moves code shared by two lazy chunks
 * into the first load, so this must stay its only `import()`.
 */
export const loadWC = () => import('./walletConnect/client');
