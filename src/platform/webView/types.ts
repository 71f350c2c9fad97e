import type {ComponentType, Ref} from 'react';

interface PageMessage {
  data: string;
  /** Whose message it is; a link can have led the web view to a stranger's page. */
  url: string;
}

export interface WebViewHandle {
  /** Runs a script in the page that is open. */
  runScript(script: string): void;
  /** To the page before the open one. Does nothing on the first. */
  goBack(): void;
}

export interface WebViewProps {
  ref?: Ref<WebViewHandle>;
  /** The address of a page. */
  url?: string;
  /** Or a document of our own, in which no script runs. */
  html?: string;
  /** Runs in every page before its own content. */
  scriptBeforeContent?: string;
  /** Asked about each address that the page wants to open in its place. */
  shouldOpen: (url: string) => boolean;
  /** A page has called `ReactNativeWebView.postMessage`. */
  onMessage?: (message: PageMessage) => void;
  /** The page has loaded, or failed to. */
  onLoadEnd: () => void;
  /** A page could not be loaded. The view then only says so, in English and with a number. */
  onPageFailed?: () => void;
  /** The phone has ended the page, mostly to have its memory. This view stays white; another one can open it. */
  onPageLost?: () => void;
  /** The web view shows another address, or the same one anew. */
  onAddressChange?: (url: string) => void;
  /** On iPhones a swipe from the side leads through the pages that were open. */
  hasSwipes?: boolean;
  /** For the screen reader. */
  title: string;
}

export type WebView = ComponentType<WebViewProps>;
