/**
 * Code splitting: loads the screens of all features. The bundler moves code shared by two lazy chunks into the first
 * load, so all of it is one chunk, and this is its only `import()`.
 */
export const loadFeatures = () => import('./features');
