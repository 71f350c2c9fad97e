import {useWindowDimensions} from 'react-native';

/** The height in points, with letters of the usual size, from which on a sheet can show a picture. */
const LOWEST = 480;

/** Whether sheets have room for their pictures. With large letters on a small phone, words come first. */
export const useHasPictureRoom = (): boolean => {
  const {height, fontScale} = useWindowDimensions();
  return height / fontScale >= LOWEST;
};
