const {getDefaultConfig} = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// The browser's SQLite is a WebAssembly module.
config.resolver.assetExts.push('wasm');

// Drawings are imported as text.
config.resolver.assetExts = config.resolver.assetExts.filter(extension => extension !== 'svg');
config.resolver.sourceExts.push('svg');
config.transformer.babelTransformerPath = require.resolve('./scripts/svgAsText');

module.exports = config;
