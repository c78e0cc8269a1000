import type { WebPageComponent } from './WebPage.types';

export const WebPage: WebPageComponent = ({ uri, title, onLoaded }) => (
  <iframe src={uri} title={title} onLoad={onLoaded} style={{ flex: 1, border: 0 }} />
);
