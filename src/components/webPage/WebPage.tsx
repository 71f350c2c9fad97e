import {useEffect, useState} from 'react';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {useNetworkState} from '@/hooks/useNetworkState';
import {WebView} from '@/platform/webView';
import {handleExternalLink, isPage} from './linkPolicy';
import {NoInternetCard} from './NoInternetCard';
import {isOwnPage, OWN_PAGES_SCRIPT} from './ownPages';

interface WebPageProps {
  url?: string;
  /** A document to show in place of a page. */
  htmlContent?: string;
  /** For the screen reader. */
  title: string;
  /** Gets what pages of our own tell the app. */
  onMessage?: (message: string) => void;
  /** How long the loader may cover the page, in ms; as long as it takes without it. */
  loaderTimeout?: number;
}

/** A web page inside the app, with a loader until it is there. */
export function WebPage({url, htmlContent, title, onMessage, loaderTimeout = 0}: WebPageProps) {
  const {isOnline} = useNetworkState();
  const [isLoading, setIsLoading] = useState(true);

  useEffect(() => {
    if (loaderTimeout > 0) {
      const timer = setTimeout(() => setIsLoading(false), loaderTimeout);
      return () => clearTimeout(timer);
    }
  }, [loaderTimeout]);

  const isDocument = htmlContent !== undefined;
  if (!isOnline || (!isDocument && !isPage(url ?? ''))) {
    return <NoInternetCard />;
  }
  return (
    <>
      <WebView
        html={htmlContent}
        onLoadEnd={() => setIsLoading(false)}
        onMessage={message => {
          if (isOwnPage(message.url)) {
            onMessage?.(message.data);
          }
        }}
        scriptBeforeContent={OWN_PAGES_SCRIPT}
        shouldOpen={link => !handleExternalLink(link, isDocument) && isPage(link)}
        title={title}
        url={url}
      />
      <BlockingLoader visible={isLoading} />
    </>
  );
}
