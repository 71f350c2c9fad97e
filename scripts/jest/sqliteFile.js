const path = require('node:path');

/** For Jest: the place of SQLite's WebAssembly file, which the app's bundler would give. */
module.exports = path.join(path.dirname(require.resolve('sql.js')), 'sql-wasm.wasm');
