/** For Jest: a drawing is imported as text, as in the app's bundle. */
module.exports = {
  process: source => ({code: `module.exports = ${JSON.stringify(source)};`}),
};
