import { useImperativeHandle, useRef, useState } from 'react';
import WebView from 'react-native-webview';
import type { WebPageComponent } from './WebPage.types';
import { isWebAddress } from './webAddress';

const getOrigin = (address: string) => /^\w+:\/\/[^/?#]+/.exec(address)?.[0];

export const WebPage: WebPageComponent = ({
  ref,
  uri,
  onLoaded,
  isPrivate = false,
  script,
  onMessage,
  onNavigate,
}) => {
  const webView = useRef<WebView<object>>(null);
  const [reloadCount, setReloadCount] = useState(0);
  useImperativeHandle(ref, () => ({ goBack: () => webView.current?.goBack() }), []);

  if (!isWebAddress(uri)) return null;

  // Phones that are short of memory end the process that renders the page, above all in the background.
  // Without a reload the page would stay blank.
  const reload = () => setReloadCount(reloadCount + 1);

  return (
    <WebView<object>
      key={reloadCount}
      ref={webView}
      source={{ uri }}
      onLoadEnd={onLoaded}
      onContentProcessDidTerminate={reload}
      onRenderProcessGone={reload}
      incognito={isPrivate}
      injectedJavaScriptBeforeContentLoaded={script}
      allowsInlineMediaPlayback
      allowsBackForwardNavigationGestures
      mediaCapturePermissionGrantType="grantIfSameHostElsePrompt"
      bounces={false}
      style={transparent}
      onNavigationStateChange={({ canGoBack }) => onNavigate?.(canGoBack)}
      onMessage={({ nativeEvent: { url, data } }) => {
        if (getOrigin(url) === getOrigin(uri)) onMessage?.(data);
      }}
    />
  );
};

const transparent = { backgroundColor: 'transparent' };
