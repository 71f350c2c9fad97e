// Runs the app's own modules in Node, as the browser build has them, and prints what they measure.
import {existsSync} from 'node:fs';
import {registerHooks} from 'node:module';

const root = new URL('../../', import.meta.url);
const SQLITE = new URL('node_modules/sql.js/dist/sql-wasm.wasm', root);

const findModule = (name, parent) => {
  const base = name.startsWith('@/')
    ? new URL(`src/${name.slice(2)}`, root)
    : new URL(name, parent);
  // Gives undefined if neither file exists, and then Node looks the name up itself.
  return ['.ts', '/index.web.ts'].map(end => base.href + end).find(url => existsSync(new URL(url)));
};

registerHooks({
  resolve: (name, context, next) => {
    // The import yields the file's path on disk, which measureDatabase hands to sql.js through
    // `locateFile`.
    if (name.endsWith('.wasm')) {
      const address = JSON.stringify(SQLITE.pathname);
      return {url: `data:text/javascript,export default ${address}`, shortCircuit: true};
    }
    const isOwn = /^(@\/|\.)/.test(name) && !context.parentURL?.includes('/node_modules/');
    return next((isOwn && findModule(name, context.parentURL)) || name, context);
  },
});

/**
 * Imported only now, since a static import would be resolved before the hooks are in place.
 */
const {measureDatabase} = await import('./databaseSpeed');
console.log(JSON.stringify(await measureDatabase()));
