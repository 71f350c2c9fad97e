/**
 * Lets the app import a drawing as text (`import source from './x.svg'`), in the bundler and in the
 * tests. `src/components/icons/picture.tsx` turns the text into a component.
 */
const upstream = require('@expo/metro-config/build/babel-transformer');

const textModule = source => `module.exports = ${JSON.stringify(source)};`;

module.exports = {
  getCacheKey: upstream.getCacheKey,

  /** For Metro. */
  transform: params =>
    upstream.transform(
      params.filename.endsWith('.svg') ? {...params, src: textModule(params.src)} : params,
    ),

  /** For Jest. */
  process: source => ({code: textModule(source)}),
};
