import type {ComponentType} from 'react';

export interface WebViewProps {
  /** The address of a page. */
  url?: string;
  /** Or a document of our own, in which no script runs. */
  html?: string;
  /** Runs in every page before its own content. */
  scriptBeforeContent?: string;
  /** Asked about each address that the page wants to open in its place. */
  shouldOpen: (url: string) => boolean;
  /** The page has loaded, or failed to. */
  onLoadEnd: () => void;
  /** For the screen reader. */
  title: string;
}

export type WebView = ComponentType<WebViewProps>;
