import {processColor} from 'react-native';
import type {AnimationFile} from '@/platform/animation';

/** As Lottie files write a colour that stays: red, green, blue and opacity, from 0 to 1. */
const toPaint = (color: string) => {
  const argb = Number(processColor(color));
  return {a: 0, k: [...[16, 8, 0].map(shift => ((argb >>> shift) & 0xff) / 255), 1]};
};

type Paint = ReturnType<typeof toPaint>;
type Part = AnimationFile['layers'][number];

/** Where parts lie in each other. Movements and outlines, by far the most of a file, have no parts. */
const LISTS = ['layers', 'shapes', 'it'];

/** Gives everything inside the parts of these names their colours. */
export function paintAnimation<File extends AnimationFile>(
  file: File,
  colors: Readonly<Record<string, string>>,
): File {
  const paints = new Map<unknown, Paint>(
    Object.entries(colors).map(([name, color]) => [name, toPaint(color)]),
  );
  const paintPart = (part: Part, outer?: Paint): Part => {
    const paint = outer ?? paints.get(part.nm);
    const painted: Part = paint && 'c' in part ? {...part, c: paint} : {...part};
    for (const list of LISTS) {
      const parts = part[list];
      if (Array.isArray(parts)) {
        painted[list] = parts.map(inner => paintPart(inner, paint));
      }
    }
    return painted;
  };
  return {
    ...file,
    assets: file.assets.map(asset => paintPart(asset)),
    layers: file.layers.map(layer => paintPart(layer)),
  };
}
