import {VELMO_SITE_PRIVACY_POLICY, VELMO_SITE_TERMS} from '@/constants/urls';
import type {Policy} from '@/services/api/requests/consent';
import type {VelmoWebViewParams} from '@/services/navigation/routes';

/** What the server sends for a policy that nobody has written yet. */
const EMPTY_TEXT = '<p></p>';

const NO_CONTENT = `<div style="margin-top: 50px; text-align: center; color: #666; font-style: italic">
<p>Policy content is not available at the moment.</p>
<p>Please contact support for more information.</p>
</div>`;

const BRAND_PAGES = new Map([
  ['privacy', VELMO_SITE_PRIVACY_POLICY],
  ['privacy-policy', VELMO_SITE_PRIVACY_POLICY],
  ['terms', VELMO_SITE_TERMS],
  ['terms-of-use', VELMO_SITE_TERMS],
]);

/** Where the policy can be read; nothing when there is neither a text nor a page of that name. */
export function getPolicyPage(name: string, policy?: Policy): VelmoWebViewParams | undefined {
  const text = policy?.text;
  if (text?.trim()) {
    return {htmlContent: toDocument(text === EMPTY_TEXT ? NO_CONTENT : text), isHeaderShown: true};
  }
  const url = BRAND_PAGES.get(name);
  return url ? {url} : undefined;
}

const toDocument = (body: string) => `<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0">
<style>
body {
  margin: 0;
  padding: 20px;
  background: white;
  color: #333;
  font: 16px/1.6 system-ui, -apple-system, sans-serif;
}
h1, h2, h3, h4, h5, h6 { margin: 24px 0 16px; color: black; }
p, ul, ol { margin: 0 0 16px; }
ul, ol { padding-left: 20px; }
li { margin-bottom: 8px; }
</style>
</head>
<body>${body}</body>
</html>`;
