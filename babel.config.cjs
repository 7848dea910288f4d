module.exports = (api) => {
  api.cache(true);
  // ox writes `export * as`, which React Native's own preset refuses.
  return { presets: ['babel-preset-expo'], plugins: ['@babel/plugin-transform-export-namespace-from'] };
};
