/**
 * The way to what all features bring, their screens and the rest. The web build moves what two lazily loaded parts share
 * into the first load, so it makes one file of them, and this is the only `import()` that leads there.
 */
export const loadFeatures = () => import('./features');
