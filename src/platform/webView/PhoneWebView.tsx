import {StyleSheet} from 'react-native';
import {WebView as NativeWebView} from 'react-native-webview';
import type {WebView} from './types';

export const PhoneWebView: WebView = ({
  url,
  html,
  scriptBeforeContent,
  shouldOpen,
  onMessage,
  onLoadEnd,
  title,
}) => (
  <NativeWebView
    accessibilityLabel={title}
    injectedJavaScriptBeforeContentLoaded={scriptBeforeContent}
    javaScriptEnabled={html === undefined}
    mediaPlaybackRequiresUserAction={false}
    onLoadEnd={onLoadEnd}
    onMessage={({nativeEvent}) => onMessage?.(nativeEvent)}
    // iOS also asks about what a page embeds.
    onShouldStartLoadWithRequest={({url: address, isTopFrame}) =>
      isTopFrame === false || shouldOpen(address)
    }
    // The library would hand every other address to the system by itself, unasked.
    originWhitelist={['*']}
    source={html === undefined ? {uri: url ?? ''} : {html, baseUrl: 'about:blank'}}
    style={styles.page}
  />
);

const styles = StyleSheet.create({page: {flex: 1}});
