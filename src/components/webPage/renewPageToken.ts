import type {RefObject} from 'react';
import type {WebViewHandle} from '@/platform/webView';
import {ApiService} from '@/services/api/ApiService';
import {ownPagesScript} from './ownPages';

/** Loads the open page anew, with the token in force. */
export function renewPageToken(page: RefObject<WebViewHandle | null>): void {
  const token = JSON.stringify(ApiService.getAuthToken());
  page.current?.runScript(
    ownPagesScript(`
const address = new URL(window.location.href);
address.searchParams.set('token', ${token});
window.location.replace(address);`),
  );
}
