/**
 * The URL of an asset. On phones `require('./picture.png')` returns a number, as its type says; in browsers it returns
 * a URL.
 */
export const assetAddress = (asset: number): string => String(asset);
