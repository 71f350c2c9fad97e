import {readFileSync} from 'node:fs';
import {createRequire, stripTypeScriptTypes} from 'node:module';
import {transformSync} from '@babel/core';

const MODULE_SYNTAX = /^(.*\*\/ )?(import|export)\b/m;
const IMPORT = /\brequire\("([^"]+)"\)/g;

/**
 * Joins a file and all that it imports into one script, for engines that load no modules. The script's
 * value is what the file exports.
 */
export const linkModules = (main: string): string => {
  const modules = new Map<string, string>();
  const add = (file: string): void => {
    if (modules.has(file)) {
      return;
    }
    modules.set(file, '');
    modules.set(file, link(file, readFileSync(file, 'utf8')));
  };

  const link = (file: string, text: string): string => {
    if (!MODULE_SYNTAX.test(text)) {
      return text;
    }
    const result = transformSync(file.endsWith('.ts') ? stripTypeScriptTypes(text) : text, {
      babelrc: false,
      configFile: false,
      plugins: ['@babel/plugin-transform-modules-commonjs'],
    });
    const {resolve} = createRequire(file);
    return (result?.code ?? '').replace(IMPORT, (_, name: string) => {
      const imported = resolve(name);
      add(imported);
      return `require(${JSON.stringify(imported)})`;
    });
  };

  add(main);
  const entries = [...modules].map(
    ([file, code]) => `${JSON.stringify(file)}: function (require, module, exports) {${code}\n}`,
  );
  return `(function () {
const modules = {${entries.join(',\n')}};
const loaded = {};
const require = name => {
  if (!(name in loaded)) {
    loaded[name] = {exports: {}};
    modules[name](require, loaded[name], loaded[name].exports);
  }
  return loaded[name].exports;
};
return require(${JSON.stringify(main)});
})()`;
};
