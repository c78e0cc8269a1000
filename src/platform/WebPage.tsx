import WebView from 'react-native-webview';
import type { WebPageComponent } from './WebPage.types';

export const WebPage: WebPageComponent = ({ uri, onLoaded }) => (
  <WebView source={{ uri }} onLoadEnd={onLoaded} />
);
