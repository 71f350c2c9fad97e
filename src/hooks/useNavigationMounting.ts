import {useEffect} from 'react';
import {NavigationService} from '@/services/navigation/NavigationService';

/** Tells `NavigationService` that navigation is on show for as long as the caller is. */
export function useNavigationMounting(): void {
  useEffect(() => {
    NavigationService.isMountedRef.current = true;
    return () => {
      NavigationService.isMountedRef.current = false;
    };
  }, []);
}
