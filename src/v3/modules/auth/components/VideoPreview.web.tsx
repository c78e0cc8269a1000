import type { VideoPreviewProps } from './VideoPreview.types';

export function VideoPreview({ uri, onLoad }: VideoPreviewProps) {
  return (
    <video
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
