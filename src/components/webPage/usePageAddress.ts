import {useCallback, useEffect, useState} from 'react';
import {useInterval} from '@/hooks/useInterval';
import {ApiService, LASTING_TOKEN_LIFE} from '@/services/api/ApiService';
import {isRecent} from '@/utils/isRecent';
import {hideTokenInQuery, replaceTokenInQuery} from '@/utils/webToken';
import {isOwnPage} from './ownPages';

/** ms until the server is asked again for a token that the page can open with */
const RETRY_INTERVAL = 10_000;

/** With the token in force; the address may have been made when there was another one. */
const open = (page: string) => ({
  page,
  address: replaceTokenInQuery(page, ApiService.getAuthToken()),
  token: ApiService.authToken,
  since: Date.now(),
});

/**
 * The address that a page opens with. One with the session token waits until the token will last for a
 * while: a page that is refused for it ends the session. Afterwards the page keeps the token that it has.
 * With another one it would load anew, and what the user has entered would be lost.
 */
export function usePageAddress(url: string | undefined) {
  const page = url && hideTokenInQuery(url);
  const needsToken = page !== undefined && page !== url && isOwnPage(page);
  const [latest, setOpened] = useState(() =>
    needsToken && ApiService.isTokenLasting ? open(page) : undefined,
  );
  const opened = latest?.page === page ? latest : undefined;
  const [refusedToken, setRefusedToken] = useState<string>();
  const waitingPage = needsToken && !opened ? page : undefined;

  const openWhenReady = useCallback(async () => {
    if (waitingPage && (await ApiService.hasLastingToken(refusedToken))) {
      setOpened(open(waitingPage));
    }
  }, [waitingPage, refusedToken]);
  useEffect(() => void openWhenReady(), [openWhenReady]);
  useInterval(openWhenReady, waitingPage ? RETRY_INTERVAL : null);

  /**
   * For a page that was refused. Closes it until there is another token, however long that takes. True when
   * the page has its token only since a short while: another one won't help, and the session is over.
   */
  const refuseToken = (): boolean => {
    if (!opened) {
      // A page without a token can't know.
      return false;
    }
    if (isRecent(opened.since, LASTING_TOKEN_LIFE)) {
      return true;
    }
    setRefusedToken(opened.token);
    setOpened(undefined);
    return false;
  };

  return {
    address: needsToken ? opened?.address : url,
    refuseToken,
    /** Only while the page waits for a token. */
    askForToken: waitingPage === undefined ? undefined : openWhenReady,
  };
}
