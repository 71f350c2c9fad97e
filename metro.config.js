const path = require('node:path');
const {getSentryExpoConfig} = require('@sentry/react-native/metro');

// Release bundles leave out what nobody uses. Expo reads both settings when it starts a bundle.
process.env.EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH ??= 'true';
process.env.EXPO_UNSTABLE_TREE_SHAKING ??= 'true';

// Expo's own configuration, without the parts of crash reporting that record screens and ask users.
const config = getSentryExpoConfig(__dirname, {includeWebFeedback: false, includeWebReplay: false});

// The browser's SQLite is a WebAssembly module.
config.resolver.assetExts.push('wasm');

// Drawings are imported as text.
config.resolver.assetExts = config.resolver.assetExts.filter(extension => extension !== 'svg');
config.resolver.sourceExts.push('svg');
config.transformer.babelTransformerPath = require.resolve('./scripts/svgAsText');

const MODULE_BUILDS = {
  // Whoever opens the camera needs it. In its other build Expo leaves out a variable that is still set.
  'nitro-core': require.resolve('nitro-core'),
};

/**
 * Browsers neither enlarge texts nor have a status bar. These modules do as phones do, with the ones that they
 * replace.
 */
const STAND_INS = {
  'StyleSheet/compiler/createReactDOMStyle': 'textSize/simulatedTextStyle.ts',
  StatusBar: 'safeArea/simulatedStatusBar.ts',
  Text: 'textSize/simulatedText.tsx',
  TextInput: 'textSize/simulatedTextInput.tsx',
};
const PLATFORM_FOLDER = path.join(__dirname, 'src/platform');
const TEXT_FOLDER = path.join(PLATFORM_FOLDER, 'textSize');

const findStandIn = (file, originModulePath) => {
  const [, name] = /react-native-web\/dist\/exports\/(.*?)(?:\/index)?\.js$/.exec(file) ?? [];
  const isReplaced = STAND_INS[name] && !originModulePath.startsWith(TEXT_FOLDER);
  return isReplaced ? path.join(PLATFORM_FOLDER, STAND_INS[name]) : undefined;
};

/** The simulated phone and the world around it. */
const SIMULATION = /^(simulator\/|src\/.*(index\.web\.|\/simulated))/i;

// Crash reporting's own rule leaves out its parts for browsers and servers.
const {resolveRequest} = config.resolver;
config.resolver.resolveRequest = (context, name, platform) => {
  const resolution = resolveRequest(context, MODULE_BUILDS[name] ?? name, platform);
  const file = path.relative(__dirname, resolution.filePath ?? '').replaceAll(path.sep, '/');
  if (platform !== 'web' && SIMULATION.test(file)) {
    throw new Error(`${context.originModulePath} would bring ${file} onto phones`);
  }
  const standIn = platform === 'web' && findStandIn(file, context.originModulePath);
  return standIn ? {type: 'sourceFile', filePath: standIn} : resolution;
};

// In development, phones would load each page as a bundle of its own, every time with all that it imports.
const {rewriteRequestUrl} = config.server;
config.server.rewriteRequestUrl = url =>
  rewriteRequestUrl(
    /platform=(android|ios)/.test(url) ? url.replace('lazy=true', 'lazy=false') : url,
  );

module.exports = config;
