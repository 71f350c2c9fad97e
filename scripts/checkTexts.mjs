// The compiler checks the names of texts in properties and calls, but takes every text between two
// tags for a plain `string`. So this looks those up: <Text>create_account</Text>.
import {readFileSync} from 'node:fs';
import {glob} from 'node:fs/promises';
import {parse} from '@babel/parser';
import {en as brandTexts} from '../src/brands/orvello/i18n/en.ts';
import {en as commonTexts} from '../src/i18n/en.ts';

const isText = name => Object.hasOwn(commonTexts, name) || Object.hasOwn(brandTexts, name);

/** The plain text that is all that an element holds. */
function onlyText({children}) {
  const [child, ...others] = children.filter(({type, value}) => type !== 'JSXText' || value.trim());
  const text = child?.type === 'JSXExpressionContainer' ? child.expression : child;
  return others.length === 0 && ['JSXText', 'StringLiteral'].includes(text?.type)
    ? text.value.trim()
    : undefined;
}

/** Elements of the browser and of the toolkit show what they are given. */
function namesOfNativeElements({body}) {
  const imports = body.filter(
    ({type, source}) => type === 'ImportDeclaration' && source.value === 'react-native',
  );
  return imports.flatMap(({specifiers}) => specifiers.map(({local}) => local.name));
}

function findUnknownTexts(file) {
  const {program} = parse(readFileSync(file, 'utf8'), {
    sourceType: 'module',
    plugins: ['typescript', 'jsx'],
  });
  const native = namesOfNativeElements(program);
  const unknown = [];
  const visit = node => {
    if (node?.type === 'JSXElement') {
      const {name, attributes} = node.openingElement;
      const text = onlyText(node);
      const isTranslated =
        /^[A-Z]/.test(name.name) &&
        !native.includes(name.name) &&
        !attributes.some(attribute => attribute.name?.name === 'isNotTranslated');
      if (text && isTranslated && !isText(text)) {
        unknown.push(`${file}:${node.loc.start.line} The catalogue has no text "${text}".`);
      }
    }
    for (const value of Object.values(node ?? {})) {
      if (typeof value === 'object') {
        visit(value);
      }
    }
  };
  visit(program.body);
  return unknown;
}

const unknown = [];
for await (const file of glob('{src,simulator}/**/*.tsx')) {
  unknown.push(...findUnknownTexts(file));
}
if (unknown.length > 0) {
  console.error(unknown.join('\n'));
  process.exitCode = 1;
}
