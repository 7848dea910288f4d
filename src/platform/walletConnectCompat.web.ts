// Browsers need no polyfills for the WalletConnect client.
export {};
