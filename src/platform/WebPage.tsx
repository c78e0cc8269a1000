import WebView from 'react-native-webview';
import type { WebPageComponent } from './WebPage.types';
import { isWebAddress } from './webAddress';

export const WebPage: WebPageComponent = ({ uri, onLoaded }) =>
  isWebAddress(uri) ? <WebView source={{ uri }} onLoadEnd={onLoaded} /> : null;
