import {readFileSync} from 'node:fs';
import {create, type Font} from 'fontkit';
import type {Size, View} from './View.ts';

interface TextStyle {
  fontFamily?: string;
  fontSize?: number;
  lineHeight?: number;
  letterSpacing?: number;
  numberOfLines?: number;
}

interface Piece {
  text: string;
  style: TextStyle;
}

const fonts = new Map<string, Font>();

/** The app's own letters also stand in for those of the phone. */
const getFont = ({fontFamily = ''}: TextStyle): Font => {
  const name = fontFamily.startsWith('Gilroy') ? fontFamily : 'Gilroy-Medium';
  const font = fonts.get(name) ?? (create(readFileSync(`src/assets/fonts/${name}.ttf`)) as Font);
  fonts.set(name, font);
  return font;
};

const USUAL_SIZE = 14;

const getLineHeight = (style: TextStyle): number => {
  const {ascent, descent, unitsPerEm} = getFont(style);
  return style.lineHeight ?? ((style.fontSize ?? USUAL_SIZE) * (ascent - descent)) / unitsPerEm;
};

/** By font and text, for letters of size 1. */
const widths = new Map<string, number>();

const measurePiece = ({text, style}: Piece): number => {
  const key = `${style.fontFamily} ${text}`;
  const width =
    widths.get(key) ?? getFont(style).layout(text).advanceWidth / getFont(style).unitsPerEm;
  widths.set(key, width);
  return width * (style.fontSize ?? USUAL_SIZE) + (style.letterSpacing ?? 0) * text.length;
};

/** A word, what is between two, or the end of a line. */
const PIECE = /\n|[^\S\n]+|\S+/g;

const split = ({props, children}: View, outer: TextStyle = {}): Piece[] => {
  const style: TextStyle = {...outer, ...props};
  const words = String(props.text ?? '').match(PIECE) ?? [];
  return [...words.map(text => ({text, style})), ...children.flatMap(child => split(child, style))];
};

/** The room that a text takes where its lines can be so wide: all of it, once it goes on in a next line. */
export const measureText = (view: View, room: number): Size => {
  let width = 0;
  let line = 0;
  let lines = 1;
  for (const piece of split(view)) {
    const isEnd = piece.text === '\n';
    const isWord = piece.text.trim() !== '';
    const length = isEnd ? 0 : measurePiece(piece);
    width = isWord ? Math.max(width, line + length) : width;
    if (isEnd || (isWord && line > 0 && line + length > room)) {
      lines += 1;
      line = 0;
    }
    // A word that no line can hold goes on in the next one.
    lines += length > room ? Math.min(piece.text.length, Math.ceil(length / room)) - 1 : 0;
    line += length;
  }
  const style: TextStyle = view.props;
  return {
    width: Math.min(width, room),
    height: Math.min(lines, style.numberOfLines || lines) * getLineHeight(style),
  };
};
