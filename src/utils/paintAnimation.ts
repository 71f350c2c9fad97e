import {processColor} from 'react-native';

/** As Lottie files write a colour that stays: red, green, blue and opacity, from 0 to 1. */
const toPaint = (color: string) => {
  const argb = Number(processColor(color));
  return {a: 0, k: [...[16, 8, 0].map(shift => ((argb >>> shift) & 0xff) / 255), 1]};
};

type Paints = ReadonlyMap<unknown, ReturnType<typeof toPaint>>;

/** Gives everything inside the parts of these names their colours. The file is in the Lottie format. */
export function paintAnimation<File>(file: File, colors: Readonly<Record<string, string>>): File {
  const paints = new Map(Object.entries(colors).map(([name, color]) => [name, toPaint(color)]));
  const painted: File = JSON.parse(JSON.stringify(file));
  paintParts(painted, paints);
  return painted;
}

function paintParts(part: unknown, paints: Paints, outer?: ReturnType<typeof toPaint>): void {
  if (part === null || typeof part !== 'object') {
    return;
  }
  const paint = outer ?? paints.get('nm' in part && part.nm);
  // Outlines have a "c" too: whether they are closed.
  if (paint && 'c' in part && typeof part.c === 'object') {
    part.c = paint;
  }
  for (const inner of Object.values(part)) {
    paintParts(inner, paints, paint);
  }
}
