import {globSync, readFileSync} from 'node:fs';
import {SourceMap, type SourceMapPayload} from 'node:module';
import type {PhoneSetup} from './PhoneSetup.ts';

/** The part of a bundle's source map that belongs to one module. */
interface Section {
  /** Counted from 0. */
  offset: {line: number; column: number};
  map: SourceMapPayload;
}

const FRAME = /:(\d+):(\d+)\)/;
const NAMED_PLACES = 6;

/** The text of a release bundle, as `npm run bundle` leaves it. */
export class Bundle {
  readonly os: PhoneSetup['os'];
  readonly code: string;
  private readonly sections: Section[];

  constructor(os: PhoneSetup['os'], folder = 'dist/phones') {
    this.os = os;
    const [file] = globSync(`${folder}/_expo/static/js/${os}/*.js`);
    if (!file) {
      throw new Error(`There is no bundle in ${folder}. "npm run bundle" makes it.`);
    }
    this.code = readFileSync(file, 'utf8');
    this.sections = JSON.parse(readFileSync(`${file}.map`, 'utf8')).sections;
  }

  /** Turns the places of an error's trace into those of the app's own files. */
  explain(stack: string): string[] {
    return (
      stack
        .split('\n')
        .map(frame => this.findSource(frame))
        // What belongs to no file is the bundler's own.
        .filter((source): source is string => source?.startsWith('/') === true)
        .slice(0, NAMED_PLACES)
    );
  }

  private findSource(frame: string): string | undefined {
    const [, lineNumber, column] = FRAME.exec(frame)?.map(Number) ?? [];
    if (!lineNumber || !column) {
      return undefined;
    }
    const line = lineNumber - 1;
    // Above all lines of the bundle are those of the native side.
    const section = this.sections.findLast(({offset}) => offset.line <= line);
    if (!section || line >= this.lineCount) {
      return undefined;
    }
    const entry = new SourceMap(section.map).findEntry(line - section.offset.line, column - 1);
    const source = section.map.sources[0] ?? '';
    return 'originalLine' in entry ? `${source}:${entry.originalLine + 1}` : source;
  }

  private get lineCount(): number {
    return this.code.split('\n').length;
  }
}
