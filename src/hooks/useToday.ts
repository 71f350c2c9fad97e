import {useSyncExternalStore} from 'react';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {type DayId, getStartOfDay} from '@/utils/dateUtils';

const subscribe = (listener: () => void) => useOnDayChange.addListener(listener).remove;
const read = () => getStartOfDay();

/** The day of the user's calendar; at midnight the component is drawn again. */
export const useToday = (): DayId => useSyncExternalStore(subscribe, read, read);
