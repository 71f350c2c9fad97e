import {type Ref, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {hideFromRecordings} from '@/components/common/Text';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {useIsInFront} from '@/hooks/useIsInFront';
import {useLater} from '@/hooks/useLater';
import {useNetworkState} from '@/hooks/useNetworkState';
import {useTimeout} from '@/hooks/useTimeout';
import {useValidatedUrl} from '@/hooks/useValidatedUrl';
import {WebView, type WebViewHandle} from '@/platform/webView';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {isRecent} from '@/utils/isRecent';
import {handleExternalLink, handleLinkClick, isPage} from './linkPolicy';
import {NoInternetCard} from './NoInternetCard';
import {isOwnPage, OWN_PAGES_SCRIPT} from './ownPages';
import {usePageAddress} from './usePageAddress';

export interface WebPageHandle extends WebViewHandle {
  /** For a page that was refused. Opens it anew with another session token, or tells that the session is over. */
  refuseToken(): boolean;
}

/** ms. The loader covers the whole app, and a site that doesn't answer must not lock the user in. */
const LONGEST_COVER = 10_000;
/** ms. A page that the phone ends so soon would be opened and ended for ever. */
const SHORT_LIFE = 30_000;

interface WebPageProps {
  url?: string;
  /** A document to show in place of a page. */
  htmlContent?: string;
  /** For the screen reader. */
  title: string;
  /** Gets what pages of our own tell the app. */
  onMessage?: (message: string) => void;
  onAddressChange?: (url: string) => void;
  /** How long the loader may cover the page, in ms; 0 stands for the usual time. */
  loaderTimeout?: number;
  /** How long the loader still covers a page that has loaded, in ms. */
  loaderDelay?: number;
  /** The page says by itself that it is loading, and keeps what the user has entered while offline. */
  isSelfReliant?: boolean;
  /** On iPhones a swipe from the side leads through the pages that were open. */
  hasSwipes?: boolean;
  /** The way back from a page that has failed, for screens without a header: iPhones have no key for it. */
  onBack?: () => void;
  /** Takes messages to the page. Null while none is shown. */
  ref?: Ref<WebPageHandle | null>;
}

/** Why a web view was taken away: its page could not be loaded, or the phone has cut it off or ended it. */
type Trouble = 'failed' | 'lost';

/** A web page inside the app. One that failed opens anew, at the latest when the user asks for it. */
export function WebPage(props: WebPageProps) {
  const {isOnline, isInternetBack} = useNetworkState();
  const isInFront = useIsInFront();
  const [trouble, setTrouble] = useState<Trouble>();

  const isOver = trouble === 'lost' ? isInFront : trouble === 'failed' && isInternetBack;
  useEffect(() => {
    if (isOver) {
      setTrouble(undefined);
    }
  }, [isOver]);

  if (trouble === 'failed') {
    return (
      <NoInternetCard
        onBack={props.onBack}
        onTryAgain={() => setTrouble(undefined)}
        text={isOnline ? 'something_went_wrong' : 'no_internet'}
      />
    );
  }
  return trouble ? null : (
    <OpenPage {...props} isInFront={isInFront} isOnline={isOnline} onTrouble={setTrouble} />
  );
}

interface OpenPageProps extends WebPageProps {
  /** The user can see the page. */
  isInFront: boolean;
  isOnline: boolean;
  onTrouble: (trouble: Trouble) => void;
}

/** The page itself, with a loader until it is there. */
function OpenPage({
  url,
  htmlContent,
  title,
  onMessage,
  onAddressChange,
  loaderTimeout = 0,
  loaderDelay = 0,
  isSelfReliant = false,
  hasSwipes,
  onBack,
  isInFront,
  isOnline,
  onTrouble,
  ref,
}: OpenPageProps) {
  const [openedAt] = useState(Date.now);
  /** Whether the user has had the app open since the latest page began to load. */
  const isSameVisit = useRef(MobileDevice.trackVisit());
  const {address, refuseToken, askForToken} = usePageAddress(url);
  const {hasValidUrl, urlError, waitAgain} = useValidatedUrl(address, {isOnline, htmlContent});
  const [isLoading, setIsLoading] = useState(!isSelfReliant);
  const later = useLater();
  const view = useRef<WebViewHandle>(null);
  useImperativeHandle<WebPageHandle | null, WebPageHandle | null>(
    ref,
    () => view.current && {...view.current, refuseToken},
  );

  useTimeout(() => setIsLoading(false), loaderTimeout || LONGEST_COVER);

  const isDocument = htmlContent !== undefined;
  if (urlError && isOnline && askForToken) {
    const tryAgain = () => {
      waitAgain();
      void askForToken();
    };
    return <NoInternetCard onBack={onBack} onTryAgain={tryAgain} text="something_went_wrong" />;
  }
  if (urlError || !(isOnline || (isSelfReliant && hasValidUrl))) {
    return <NoInternetCard onBack={onBack} />;
  }
  return (
    <>
      {hasValidUrl && (
        // Pages ask about health, and the recorder can't tell their fields.
        <View collapsable={false} ref={hideFromRecordings} style={styles.page}>
          <WebView
            hasSwipes={hasSwipes}
            html={htmlContent}
            onAddressChange={onAddressChange}
            onLoadEnd={() => later(loaderDelay, () => setIsLoading(false))}
            onMessage={({data, url: sender}) => {
              const isOwn = isOwnPage(sender);
              if ((isOwn || isDocument) && handleLinkClick(data, isDocument)) {
                return;
              }
              if (isOwn) {
                onMessage?.(data);
              }
            }}
            // The phone may have cut it off with the app.
            onPageFailed={() => onTrouble(isSameVisit.current() ? 'failed' : 'lost')}
            onPageLost={() => onTrouble(isRecent(openedAt, SHORT_LIFE) ? 'failed' : 'lost')}
            ref={view}
            scriptBeforeContent={OWN_PAGES_SCRIPT}
            shouldOpen={link => {
              isSameVisit.current = MobileDevice.trackVisit();
              return !handleExternalLink(link, isDocument) && isPage(link);
            }}
            title={title}
            url={address}
          />
        </View>
      )}
      {/* It covers the whole app, also pages that have opened above this one. */}
      <BlockingLoader visible={isInFront && (isLoading || !hasValidUrl)} />
    </>
  );
}

const styles = StyleSheet.create({page: {flex: 1}});
