/**
 * The web build puts into the first load whatever two lazily loaded parts share. So the chains' libraries, which the app
 * loads lazily as a whole, must not load parts of theirs lazily once more.
 */
const wholeLibraries = ({ template }) => ({
  visitor: {
    CallExpression(path, { filename }) {
      if (!path.get('callee').isImport() || !/node_modules[\\/](viem|ox)[\\/]/.test(filename)) return;
      path.replaceWith(template.expression.ast`Promise.resolve(require(${path.node.arguments[0]}))`);
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // ox writes `export * as`, which React Native's own preset refuses.
    plugins: ['@babel/plugin-transform-export-namespace-from', wholeLibraries],
  };
};
