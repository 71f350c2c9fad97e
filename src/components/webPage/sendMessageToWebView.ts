import type {RefObject} from 'react';
import type {WebViewHandle} from '@/platform/webView';

/** The page gets the text as the data of an event "message" of its window. */
export function sendMessageToWebView(page: RefObject<WebViewHandle | null>, message: string): void {
  const data = JSON.stringify(message);
  page.current?.runScript(
    `void window.dispatchEvent(new MessageEvent('message', {data: ${data}}));`,
  );
}
