import type { VideoPreviewProps } from './VideoPreview.types';

export function VideoPreview({ uri, onLoad }: VideoPreviewProps) {
  // A short video can already be loaded before `onLoadedData` is called.
  const tellLoaded = (film: HTMLVideoElement | null) => {
    if (film && film.readyState >= film.HAVE_CURRENT_DATA) onLoad();
  };
  return (
    <video
      ref={tellLoaded}
      src={uri}
      autoPlay
      loop
      muted
      playsInline
      onLoadedData={onLoad}
      style={{ width: '100%', height: '100%', objectFit: 'contain' }}
    />
  );
}
