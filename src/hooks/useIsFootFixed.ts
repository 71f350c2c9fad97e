import {useWindowDimensions} from 'react-native';

/** How many times as large as usual letters may be before a fixed foot leaves the rest too little room. */
const LARGEST_LETTERS = 1.5;

/** Whether the ways on stay in sight while what is above them scrolls. Otherwise they scroll along. */
export const useIsFootFixed = (): boolean => useWindowDimensions().fontScale <= LARGEST_LETTERS;
