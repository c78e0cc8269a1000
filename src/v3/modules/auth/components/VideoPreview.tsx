import { useVideoPlayer, VideoView } from 'expo-video';
import { StyleSheet } from 'react-native';
import type { VideoPreviewProps } from './VideoPreview.types';

/** Plays a short video in a loop, without cropping it. */
export function VideoPreview({ uri, onLoad }: VideoPreviewProps) {
  const player = useVideoPlayer(uri, (film) => {
    film.loop = true;
    film.muted = true;
    film.play();
  });
  return (
    <VideoView
      player={player}
      nativeControls={false}
      contentFit="contain"
      onFirstFrameRender={onLoad}
      style={styles.film}
    />
  );
}

const styles = StyleSheet.create({ film: { flex: 1 } });
