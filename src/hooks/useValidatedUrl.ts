import {useEffect, useState} from 'react';

/** ms */
const PATIENCE = 5000;

interface PageState {
  /** Unknown counts as online. */
  isOnline?: boolean;
  /** Content that needs no address. */
  htmlContent?: string;
}

/** Whether a page can be loaded. An address that doesn't arrive in time turns into an error. */
export function useValidatedUrl(url?: string, {isOnline = true, htmlContent}: PageState = {}) {
  const hasValidUrl = !!htmlContent || /^https?:\/\//.test(url ?? '');
  const [urlError, setUrlError] = useState(false);

  useEffect(() => {
    if (hasValidUrl) {
      setUrlError(false);
    } else if (isOnline && !urlError) {
      const timer = setTimeout(() => setUrlError(true), PATIENCE);
      return () => clearTimeout(timer);
    }
    return undefined;
  }, [hasValidUrl, isOnline, urlError]);

  return {hasValidUrl, urlError, waitAgain: () => setUrlError(false)};
}
