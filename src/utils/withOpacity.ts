import {type ColorValue, processColor} from 'react-native';

/** The same colour at another opacity, 0 to 1. */
export function withOpacity(color: ColorValue, opacity: number): string {
  const argb = Number(processColor(color));
  const channel = (shift: number) => (argb >>> shift) & 0xff;
  return `rgba(${channel(16)}, ${channel(8)}, ${channel(0)}, ${opacity})`;
}
