import {type SyntheticEvent, useImperativeHandle, useRef} from 'react';
import {useNewest} from '@/utils/useNewest';
import {simulatedPhone} from '../simulatedPhone';
import type {WebView} from './types';

/**
 * A page within the page. The simulated sites come from the app's own origin, so the app hears of
 * their links and messages as on a phone; a browser keeps other sites to themselves.
 */
export const PageFrame: WebView = ({
  ref,
  url,
  html,
  shouldOpen,
  onMessage,
  onLoadEnd,
  onPageFailed,
  onAddressChange,
  title,
}) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const newest = useNewest({shouldOpen, onMessage});
  /** How many pages are open one behind the other; the browser's own history also holds the app's. */
  const depth = useRef(0);

  useImperativeHandle(ref, () => ({
    runScript: script => {
      const page = frame.current?.contentDocument;
      const element = page?.createElement('script');
      if (element) {
        element.textContent = script;
        page?.head.append(element);
        element.remove();
      }
    },
    goBack: () => {
      if (depth.current > 1) {
        // The page that loads next adds one.
        depth.current -= 2;
        frame.current?.contentWindow?.history.back();
      }
    },
  }));

  const handleLoad = ({currentTarget}: SyntheticEvent<HTMLIFrameElement>) => {
    if (html === undefined && simulatedPhone.switches.network === 'offline') {
      // The browser has a network of its own.
      onPageFailed?.();
      return;
    }
    const {contentDocument: page, contentWindow} = currentTarget;
    depth.current += 1;
    page?.addEventListener('click', event => {
      const link = findLink(event);
      if (link && !newest.current.shouldOpen(link)) {
        event.preventDefault();
      }
    });
    if (page && contentWindow) {
      const postMessage = (data: string) => newest.current.onMessage?.({data, url: page.URL});
      Object.assign(contentWindow, {ReactNativeWebView: {postMessage}});
    }
    if (page) {
      page.documentElement.style.scrollbarWidth = 'none';
      onAddressChange?.(page.URL);
    }
    onLoadEnd();
  };

  return (
    <iframe
      onLoad={handleLoad}
      ref={frame}
      // Lets the app listen to the document, and no script run in it.
      sandbox={html === undefined ? undefined : 'allow-same-origin'}
      src={html === undefined ? addLanguage(url) : undefined}
      srcDoc={html}
      style={{flex: 1, width: '100%', border: 0}}
      title={title}
    />
  );
};

/** Phones ask for pages in their own language, but the browser asks the simulated sites in its own. */
function addLanguage(url: string | undefined): string | undefined {
  if (!url?.startsWith(simulatedPhone.worldUrl) || /[?&]lang=/.test(url)) {
    return url;
  }
  return `${url}${url.includes('?') ? '&' : '?'}lang=${simulatedPhone.switches.language}`;
}

function findLink(event: MouseEvent): string | undefined {
  for (const element of event.composedPath()) {
    if ('href' in element && typeof element.href === 'string') {
      return element.href;
    }
  }
  return undefined;
}
