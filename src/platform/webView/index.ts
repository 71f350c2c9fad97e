export {PhoneWebView as WebView} from './PhoneWebView';
export type {WebViewHandle} from './types';
