import { useVideoPlayer, VideoView } from 'expo-video';
import { StyleSheet } from 'react-native';
import type { VideoPreviewProps } from './VideoPreview.types';

/** Plays a short video in a loop, without cropping it. */
export function VideoPreview({ uri, onLoad }: VideoPreviewProps) {
  const player = useVideoPlayer(uri, (video) => {
    video.loop = true;
    video.muted = true;
    video.play();
  });
  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="contain"
      onFirstFrameRender={onLoad}
      style={styles.video}
    />
  );
}

const styles = StyleSheet.create({ video: { flex: 1 } });
