import type {WebViewProps} from '@/platform/webView/types';

/** Gets what a screen hands to its web view. */
export const showPage = jest.fn<void, [WebViewProps]>();

/** For `jest.mock('@/platform/webView', …)`: a web view that shows nothing. */
export const WebView = (props: WebViewProps): null => {
  showPage(props);
  return null;
};
