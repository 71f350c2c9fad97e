import {requireNativeView} from 'expo';
import {useImperativeHandle, useRef} from 'react';
import {StyleSheet, View, type ViewProps} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';
import {phone} from '../phone';
import type {WebView} from './types';

/** Android asks nobody whether a page may use the camera. The view stands in modules/page-data. */
const PageGuard = phone.os === 'android' ? requireNativeView<ViewProps>('PageData') : View;

export const PhoneWebView: WebView = ({
  ref,
  url,
  html,
  scriptBeforeContent,
  shouldOpen,
  onMessage,
  onLoadEnd,
  onPageFailed,
  onPageLost,
  onAddressChange,
  hasSwipes = false,
  title,
}) => {
  const page = useRef<NativeWebView<object>>(null);
  useImperativeHandle(ref, () => ({
    runScript: script => page.current?.injectJavaScript(script),
    goBack: () => page.current?.goBack(),
  }));

  const view = (
    <NativeWebView
      accessibilityLabel={title}
      allowsBackForwardNavigationGestures={hasSwipes}
      allowsFullscreenVideo={html !== undefined}
      allowsInlineMediaPlayback={html !== undefined}
      // Android would tell every page where the phone is, as soon as the app itself may know.
      geolocationEnabled={false}
      injectedJavaScriptBeforeContentLoaded={scriptBeforeContent}
      javaScriptEnabled={html === undefined}
      mediaPlaybackRequiresUserAction={false}
      // As browsers do: pictures may come without encryption, scripts may not.
      mixedContentMode="compatibility"
      // What iOS calls it, and Android below.
      onContentProcessDidTerminate={onPageLost}
      // Without a listener the library would write the address, and with it the token, to the system's log.
      onError={() => onPageFailed?.()}
      // A site that is down answers with a page of its own, which leads nowhere.
      onHttpError={({nativeEvent: {statusCode}}) => statusCode >= 500 && onPageFailed?.()}
      onLoadEnd={onLoadEnd}
      onMessage={({nativeEvent}) => onMessage?.(nativeEvent)}
      onNavigationStateChange={({url: address}) => address && onAddressChange?.(address)}
      // A link that asks for a window of its own. Android would lead it out of the app, unasked.
      onOpenWindow={({nativeEvent: {targetUrl}}) => {
        if (shouldOpen(targetUrl)) {
          page.current?.injectJavaScript(`location.assign(${JSON.stringify(targetUrl)}); true;`);
        }
      }}
      onRenderProcessGone={onPageLost}
      // iOS also asks about what a page embeds.
      onShouldStartLoadWithRequest={({url: address, isTopFrame}) =>
        isTopFrame === false || shouldOpen(address)
      }
      // The library would hand every other address to the system by itself, unasked.
      originWhitelist={['*']}
      ref={page}
      source={html === undefined ? {uri: url ?? ''} : {html, baseUrl: 'about:blank'}}
      style={styles.page}
    />
  );
  // No script runs in documents, and for their films the library has a client of its own.
  return html === undefined ? <PageGuard style={styles.page}>{view}</PageGuard> : view;
};

const styles = StyleSheet.create({page: {flex: 1}});
