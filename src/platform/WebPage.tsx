import { useImperativeHandle, useRef } from 'react';
import WebView from 'react-native-webview';
import type { WebPageComponent } from './WebPage.types';
import { isWebAddress } from './webAddress';

const originOf = (address: string) => /^\w+:\/\/[^/?#]+/.exec(address)?.[0];

export const WebPage: WebPageComponent = ({
  ref,
  uri,
  onLoaded,
  isPrivate = false,
  script,
  onMessage,
  onNavigate,
}) => {
  const page = useRef<WebView<object>>(null);
  useImperativeHandle(ref, () => ({ goBack: () => page.current?.goBack() }), []);
  if (!isWebAddress(uri)) return null;
  return (
    <WebView<object>
      ref={page}
      source={{ uri }}
      onLoadEnd={onLoaded}
      incognito={isPrivate}
      injectedJavaScriptBeforeContentLoaded={script}
      allowsInlineMediaPlayback
      allowsBackForwardNavigationGestures
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
      bounces={false}
      style={transparent}
      onNavigationStateChange={({ canGoBack }) => onNavigate?.(canGoBack)}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (originOf(url) === originOf(uri)) onMessage?.(data);
      }}
    />
  );
};

const transparent = { backgroundColor: 'transparent' };
