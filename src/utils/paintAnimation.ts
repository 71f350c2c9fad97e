import {processColor} from 'react-native';

/** Gives everything inside the parts of this name one colour. The file is in the Lottie format. */
export function paintAnimation<File>(file: File, name: string, color: string): File {
  const argb = Number(processColor(color));
  const channels = [16, 8, 0].map(shift => ((argb >>> shift) & 0xff) / 255);
  const paint = (part: unknown) =>
    JSON.parse(JSON.stringify(part), (key, value) =>
      // Outlines have a "c" too: whether they are closed.
      key === 'c' && typeof value === 'object' ? {a: 0, k: [...channels, 1]} : value,
    );
  return JSON.parse(JSON.stringify(file), (_, part) => (part?.nm === name ? paint(part) : part));
}
