// Still pictures of what lottie.mjs draws, for whoever takes SVG files.

import {fill, group} from './lottie.mjs';

const round = number => Math.round(number * 100) / 100;

/** The value of a property that does not move, or its first. */
const firstValue = ({a, k}) => (a ? k[0].s : k);

/**
 * Lottie's handles are relative to their point, but SVG's `C` wants absolute places, so a point at
 * 10 with a handle of -3 gives 7.
 */
const add = ([x, y], [dx, dy]) => `${round(x + dx)} ${round(y + dy)}`;

/**
 * A closed outline gets one more curve from its last point to its first, because `Z` alone would
 * join them with a straight line.
 */
const toPath = ({c: isClosed, v: points, i: handlesIn, o: handlesOut}) => {
  const curveTo = (to, from) =>
    `C${add(points[from], handlesOut[from])} ${add(points[to], handlesIn[to])} ${add(points[to], [0, 0])}`;
  const curves = points.slice(1).map((_, index) => curveTo(index + 1, index));
  const end = isClosed ? `${curveTo(0, points.length - 1)}Z` : '';
  return `M${add(points[0], [0, 0])}${curves.join('')}${end}`;
};

/**
 * Channels run from 0 to 1: 0.5 becomes 127.5, rounds to 128 and is written as 80. Anything after
 * blue is ignored.
 */
const toHex = ([red, green, blue]) =>
  `#${[red, green, blue]
    .map(part =>
      Math.round(part * 255)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('')}`;

/** How the pictures write a colour: animations, from which they are drawn, round it. */
export const inPictures = color => toHex(firstValue(fill(color).c));

/**
 * SVG applies the rightmost step first: the anchor moves to the origin, then come scale, rotation
 * and position. Another order would turn shapes about the wrong point.
 */
const toTransform = ({p, a, s, r}) => {
  const [scaleX, scaleY] = firstValue(s);
  const parts = [
    ['translate', firstValue(p), [0, 0]],
    ['rotate', [firstValue(r)].flat(), [0]],
    ['scale', [scaleX / 100, scaleY / 100], [1, 1]],
    ['translate', firstValue(a).map(value => -value), [0, 0]],
  ];
  // Steps that change nothing once rounded are dropped, so a group at rest gives an empty string
  // and needs no `<g>`.
  return parts
    .filter(([, values, rest]) => values.some((value, index) => round(value) !== rest[index]))
    .map(([name, values]) => `${name}(${values.map(round).join(' ')})`)
    .join(' ');
};

/**
 * Each gives a tag without its end, as toElement adds the paint and closes it.
 */
const SHAPES = {
  sh: ({ks}) => {
    // A moving outline's first value is a list with the outline in it, a still one is the outline
    // itself.
    const outline = firstValue(ks);
    return `<path d="${toPath(outline[0] ?? outline)}"`;
  },
  el: ({p, s}) => {
    const [[x, y], [width, height]] = [firstValue(p), firstValue(s)];
    return `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${height / 2}"`;
  },
  rc: ({p, s, r}) => {
    const [[x, y], [width, height]] = [firstValue(p), firstValue(s)];
    return `<rect x="${x - width / 2}" y="${y - height / 2}" width="${width}" height="${height}" rx="${firstValue(r)}"`;
  },
};

/** The first of a Lottie group lies on top, the last of an SVG group. */
const toElement = ({it: items}) => {
  // A fill or stroke paints the shapes directly in its own group; nested groups look up theirs.
  const find = type => items.find(({ty}) => ty === type);
  const [filling, line] = [find('fl'), find('st')];
  const paint = [
    `fill="${filling ? toHex(firstValue(filling.c)) : 'none'}"`,
    line &&
      `stroke="${toHex(firstValue(line.c))}" stroke-width="${firstValue(line.w)}" stroke-linecap="round" stroke-linejoin="round"`,
  ];
  const shapes = items.flatMap(item => {
    if (item.ty === 'gr') {
      return [toElement(item)];
    }
    // Paints and the transform have no entry in SHAPES and so add no element.
    const shape = SHAPES[item.ty]?.(item);
    return shape ? [`${shape} ${paint.filter(Boolean).join(' ')}/>`] : [];
  });
  const transform = toTransform(find('tr'));
  const inside = shapes.reverse().join('');
  return transform ? `<g transform="${transform}">${inside}</g>` : inside;
};

/** A picture of layers, the first on top. */
export const toSvg = (width, height, layers) => {
  const elements = layers.map(({shapes, movement}) => toElement(group(shapes, movement)));
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" fill="none">${elements.reverse().join('')}</svg>\n`;
};
