import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { WebPageComponent } from './WebPage.types';
import { isWebAddress } from './webAddress';

export const WebPage: WebPageComponent = ({ ref, uri, title, onLoaded, onMessage }) => {
  const frame = useRef<HTMLIFrameElement>(null);
  // The browser's own back button goes back within the page.
  useImperativeHandle(ref, () => ({ goBack: () => undefined }), []);

  const handleMessage = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    const isFromPage = source === frame.current?.contentWindow && origin === new URL(uri).origin;
    if (isFromPage && typeof data === 'string') onMessage?.(data);
  });
  useEffect(() => {
    window.addEventListener('message', handleMessage);
    return () => window.removeEventListener('message', handleMessage);
  }, []);

  if (!isWebAddress(uri)) return null;
  return (
    <iframe
      ref={frame}
      src={uri}
      title={title}
      allow="camera; microphone"
      onLoad={onLoaded}
      style={{ flex: 1, border: 0 }}
    />
  );
};
