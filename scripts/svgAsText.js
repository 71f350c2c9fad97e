/**
 * For Metro: a drawing is imported as text (`import source from './x.svg'`), which
 * `src/components/icons/picture.tsx` turns into a component. Everything else goes Expo's way.
 */
const upstream = require('@expo/metro-config/build/babel-transformer');

const asText = source => `module.exports = ${JSON.stringify(source)};`;

module.exports = {
  getCacheKey: upstream.getCacheKey,
  transform: file =>
    upstream.transform(file.filename.endsWith('.svg') ? {...file, src: asText(file.src)} : file),
};
