// The few parts of the Lottie format that our animations are made of. Times are frames.

/** Slow at both ends, like everything that has weight. */
const EASE = {i: {x: 0.6, y: 1}, o: {x: 0.4, y: 0}};

const still = value => ({a: 0, k: value});

/** For what turns without end. */
const STEADY = {i: {x: 1, y: 1}, o: {x: 0, y: 0}};

/** The list form is for values, whose parts could each have a curve of their own. */
const forEachPart = ({x, y}) => ({x: [x], y: [y]});

/** Takes [frame, value] pairs. */
const moving = (keyframes, toValue = value => [value].flat(), {i, o} = EASE) => {
  const moments = keyframes.map(([frame, value]) => ({t: frame, s: toValue(value)}));
  const isSame = (moment, other) => JSON.stringify(moment.s) === JSON.stringify(other?.s);
  const [{s: first}] = moments;
  if (moments.every(moment => isSame(moment, moments[0]))) {
    return still(first.length === 1 ? first[0] : first);
  }
  return {
    a: 1,
    k: moments
      // Drops keyframes between two equal ones.
      .filter(
        (moment, index) =>
          !(isSame(moment, moments[index - 1]) && isSame(moment, moments[index + 1])),
      )
      .map(moment => ({...moment, i: forEachPart(i), o: forEachPart(o)})),
  };
};

/** Keyframes between which a value changes evenly. */
export const steadily = keyframes => moving(keyframes, undefined, STEADY);

const property = value => {
  if (value?.k) {
    return value;
  }
  return Array.isArray(value) && Array.isArray(value[0]) ? moving(value) : still(value);
};

const round = number => Math.round(number * 100) / 100;
const roundPoint = point => point.map(round);

/** Points are [x, y], or [x, y, inX, inY, outX, outY] with the curve's handles relative to them. */
const toOutline = (points, isClosed) => ({
  c: isClosed,
  v: points.map(([x, y]) => roundPoint([x, y])),
  i: points.map(([, , x = 0, y = 0]) => roundPoint([x, y])),
  o: points.map(([, , , , x = 0, y = 0]) => roundPoint([x, y])),
});

const isMoving = points => Array.isArray(points[0][1]);

/** One outline, or a list of [frame, outline]. */
export const path = (points, isClosed = false) => ({
  ty: 'sh',
  ks: isMoving(points)
    ? moving(points, outline => [toOutline(outline, isClosed)])
    : still(toOutline(points, isClosed)),
});

const SVG_STEPS = /([MLHVCQZ])([^MLHVCQZ]*)/g;

const toHandles = ([fromX, fromY], [x, y]) => [x - fromX, y - fromY];

/**
 * The outlines of an SVG path, for `group`. They begin with M and go on in L, H, V, C, Q and Z, as the
 * shapes of src/assets/images do, but for their arcs.
 */
export function drawing(d) {
  const outlines = [];
  let points = [];
  const addCurve = (firstHandle, secondHandle, end) => {
    const last = points.at(-1);
    last.splice(4, 2, ...toHandles(last, firstHandle));
    points.push([...end, ...toHandles(end, secondHandle), 0, 0]);
  };
  for (const [, command, text] of d.matchAll(SVG_STEPS)) {
    const numbers = (text.match(/-?\d*\.?\d+/g) ?? []).map(Number);
    const pairs = numbers.flatMap((x, index) => (index % 2 ? [] : [[x, numbers[index + 1]]]));
    const last = points.at(-1) ?? [0, 0];
    if (command === 'M') {
      points = [];
      outlines.push({points, isClosed: false});
    }
    if (command === 'M' || command === 'L') {
      points.push(...pairs.map(pair => [...pair, 0, 0, 0, 0]));
    } else if (command === 'H') {
      points.push([numbers[0], last[1], 0, 0, 0, 0]);
    } else if (command === 'V') {
      points.push([last[0], numbers[0], 0, 0, 0, 0]);
    } else if (command === 'C') {
      for (let index = 0; index < pairs.length; index += 3) {
        addCurve(pairs[index], pairs[index + 1], pairs[index + 2]);
      }
    } else if (command === 'Q') {
      for (let index = 0; index < pairs.length; index += 2) {
        const [handle, end] = pairs.slice(index, index + 2);
        // A curve with one handle, as one with two.
        const towards = from => from.map((value, axis) => value + (2 / 3) * (handle[axis] - value));
        addCurve(towards(points.at(-1).slice(0, 2)), towards(end), end);
      }
    } else {
      outlines.at(-1).isClosed = true;
    }
  }
  return outlines.map(({points, isClosed}) => path(points, isClosed));
}

export const ellipse = (x, y, width, height = width) => ({
  ty: 'el',
  p: still([x, y]),
  s: still([width, height]),
});

export const rectangle = (x, y, width, height, radius) => ({
  ty: 'rc',
  p: still([x, y]),
  s: still([width, height]),
  r: still(radius),
});

/** Draws only the first so many percent of the outlines before it. */
export const trim = percent => ({ty: 'tm', s: still(0), e: property(percent), o: still(0), m: 1});

/** The app paints what has this name in the brand's own colour. */
export const ACCENT = {name: 'accent', color: '#07CB79'};

const toColor = color => {
  const {name = '', color: hex} = typeof color === 'string' ? {color} : color;
  const parts = [1, 3, 5].map(start =>
    round(Number.parseInt(hex.slice(start, start + 2), 16) / 255),
  );
  return {nm: name, c: still([...parts, 1]), o: still(100)};
};

export const fill = color => ({ty: 'fl', ...toColor(color)});

export const stroke = (color, width) => ({
  ty: 'st',
  ...toColor(color),
  w: still(width),
  lc: 2,
  lj: 2,
});

const transform = ({
  position = [0, 0],
  anchor = [0, 0],
  scale = [100, 100],
  rotation = 0,
  opacity = 100,
}) => ({
  p: property(position),
  a: property(anchor),
  s: property(scale),
  r: property(rotation),
  o: property(opacity),
});

/** Several shapes that share their paint and their movement. The first lies on top. */
export const group = (items, movement = {}) => ({
  ty: 'gr',
  it: [...items, {ty: 'tr', ...transform(movement)}],
});

export const layer = (name, shapes, movement = {}) => ({name, shapes, movement});

/** A layer as its own silhouette. */
export const inOneColor = (part, color) =>
  JSON.parse(JSON.stringify(part), (_, value) =>
    value?.ty === 'fl' || value?.ty === 'st' ? {...value, ...toColor(color)} : value,
  );

/** One of the file's embedded pictures. */
export const pictureLayer = (name, picture, movement) => ({name, picture, movement});

/** For gauges: everything moves evenly from one keyframe to the next. */
export const evenly = file =>
  JSON.parse(JSON.stringify(file), (key, value) =>
    // Outlines have handles of these names, too.
    (key === 'i' || key === 'o') && value.x ? forEachPart(STEADY[key]) : value,
  );

/** Layers and markers become a file. The first layer lies on top. Pictures are data URIs of its size. */
export const animation = ({
  width,
  height,
  frames,
  framesPerSecond,
  markers = [],
  pictures = [],
  layers,
}) => ({
  v: '5.9.0',
  fr: framesPerSecond,
  ip: 0,
  op: frames,
  w: width,
  h: height,
  assets: pictures.map((source, index) => ({
    id: `image_${index}`,
    w: width,
    h: height,
    u: '',
    p: source,
    e: 1,
  })),
  markers: markers.map(([frame, name]) => ({tm: frame, cm: name, dr: 0})),
  layers: layers.map(({name, shapes, picture, movement}, index) => ({
    ty: shapes ? 4 : 2,
    nm: name,
    ind: index + 1,
    ip: 0,
    // Still there when the animation rests on its end.
    op: frames + 1,
    st: 0,
    ks: transform(movement),
    ...(shapes ? {shapes} : {refId: `image_${picture}`}),
  })),
});
