import {useWindowDimensions} from 'react-native';

/** The height in points, with letters of the usual size, from which on there is room for pictures. */
const LOWEST = 480;

/** Whether messages have room for their pictures. With large letters on a small phone, words come first. */
export const useHasPictureRoom = (): boolean => {
  const {height, fontScale} = useWindowDimensions();
  return height / fontScale >= LOWEST;
};
