import { StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { VideoPreviewProps } from './VideoPreview.types';

const page = (uri: string) => `<!doctype html>
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>body { margin: 0; background: transparent } video { width: 100vw; height: 100vh; object-fit: contain }</style>
<video autoplay loop muted playsinline onloadeddata="ReactNativeWebView.postMessage('loaded')" src="${encodeURI(uri)}"></video>`;

/** Plays a short film again and again, whole in its frame. */
export function VideoPreview({ uri, onLoad }: VideoPreviewProps) {
  return (
    <WebView
      source={{ html: page(uri) }}
      originWhitelist={['*']}
      mediaPlaybackRequiresUserAction={false}
      allowsInlineMediaPlayback
      onMessage={onLoad}
      style={styles.film}
    />
  );
}

const styles = StyleSheet.create({ film: { flex: 1, backgroundColor: 'transparent' } });
