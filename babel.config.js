module.exports = api => {
  api.cache(true);
  return {
    presets: ['babel-preset-expo'],
    // Screens load when they are opened. Jest runs CommonJS, which loads them by `require`.
    env: {test: {plugins: ['@babel/plugin-transform-dynamic-import']}},
  };
};
