// Browsers have all that the WalletConnect client needs.
export {};
