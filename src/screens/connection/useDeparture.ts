import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';

/**
 * Leaves the page after `delay` ms, but not while an update covers it, nor while a dialog asks
 * something: it would go with the page.
 */
export function useDeparture(isDue: boolean, delay: number, leave: () => void): void {
  const isFocused = useIsFocused();
  const handleDeparture = useEffectEvent(leave);
  useEffect(() => {
    if (!isDue || !isFocused) {
      return;
    }
    const timer = setInterval(() => {
      if (ModalQueueService.first === undefined) {
        clearInterval(timer);
        handleDeparture();
      }
    }, delay);
    return () => clearInterval(timer);
  }, [isDue, isFocused, delay]);
}
