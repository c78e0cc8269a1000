import type { WebPageComponent } from './WebPage.types';
import { isWebAddress } from './webAddress';

export const WebPage: WebPageComponent = ({ uri, title, onLoaded }) =>
  isWebAddress(uri) ? (
    <iframe src={uri} title={title} onLoad={onLoaded} style={{ flex: 1, border: 0 }} />
  ) : null;
