export {PageFrame as WebView} from './PageFrame';
export type {WebViewHandle} from './types';
