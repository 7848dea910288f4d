module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // ox writes `export * as`, which React Native's own preset refuses.
    plugins: ['@babel/plugin-transform-export-namespace-from'],
    overrides: [
      {
        // Of all that React Native offers, only what is used runs at the start.
        test: (file = '') => /react-native-web[\\/]dist[\\/]index\.js$/.test(file),
        plugins: [['@babel/plugin-transform-modules-commonjs', { lazy: () => true }]],
      },
    ],
  };
};
