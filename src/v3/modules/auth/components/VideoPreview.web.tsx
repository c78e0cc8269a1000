import type { VideoPreviewProps } from './VideoPreview.types';

/** Plays a short video in a loop, without cropping it. */
export function VideoPreview({ uri, onLoad }: VideoPreviewProps) {
  // A short video can already be loaded before `onLoadedData` is called.
  const notifyIfLoaded = (video: HTMLVideoElement | null) => {
    if (video && video.readyState >= video.HAVE_CURRENT_DATA) onLoad();
  };

  return (
    <video
      ref={notifyIfLoaded}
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
