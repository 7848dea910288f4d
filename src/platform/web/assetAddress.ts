/** On phones `require('./picture.png')` gives a number, as its type says; in a browser what turns into an address. */
export const assetAddress = (asset: number): string => String(asset);
