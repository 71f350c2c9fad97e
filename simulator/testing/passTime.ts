import {act} from '@testing-library/react-native';

/** For tests under a clock of their own: lets time pass, and draws what comes of it. */
export const passTime = (ms: number): Promise<void> => act(() => jest.advanceTimersByTimeAsync(ms));
