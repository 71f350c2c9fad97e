import {glob, readFile, stat} from 'node:fs/promises';
import {sep} from 'node:path';
import {decode} from '@jridgewell/sourcemap-codec';

/** MB */
const AIM = 9;
const LISTED_LIBRARIES = 12;

export const inMegabytes = bytes => `${(bytes / 1e6).toFixed(2)} MB`;

/** "node_modules/a/node_modules/b/index.js" belongs to b, and our own files to their folder of src. */
const nameLibrary = source =>
  /.*node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(source)?.[1] ??
  source.split('/').filter(Boolean).slice(0, 2).join('/');

/** A phone bundle's map tells for each position of its code, in bytes, which source it comes from. */
const measureLibraries = async file => {
  const {sources, mappings} = JSON.parse(await readFile(`${file}.map`, 'utf8'));
  const sizes = new Map();
  const positions = decode(mappings)[0];
  for (const [index, [start, source]] of positions.entries()) {
    const [end] = positions[index + 1] ?? [start];
    if (source !== undefined) {
      const library = nameLibrary(sources[source]);
      sizes.set(library, (sizes.get(library) ?? 0) + end - start);
    }
  }
  return [...sizes].sort(([, a], [, b]) => b - a);
};

export const printPhoneBundles = async () => {
  console.log(
    `\nPhone bundles (aim: below ${AIM} MB), with the most code in each; texts come on top`,
  );
  for await (const file of glob('dist/phones/_expo/static/js/*/*.hbc')) {
    const system = file.split(sep).at(-2);
    console.log(`  ${system.padEnd(30)}${inMegabytes((await stat(file)).size)}`);
    for (const [library, size] of (await measureLibraries(file)).slice(0, LISTED_LIBRARIES)) {
      console.log(`    ${library.padEnd(28)}${inMegabytes(size)}`);
    }
  }
};
