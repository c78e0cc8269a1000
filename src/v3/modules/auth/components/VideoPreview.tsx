import { useIsFocused } from '@react-navigation/native';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { VideoPreviewProps } from './VideoPreview.types';

/** Plays a short video in a loop, without cropping it. */
export function VideoPreview({ uri, onLoad }: VideoPreviewProps) {
  const isFocused = useIsFocused();
  const player = useVideoPlayer(uri, (video) => {
    video.loop = true;
  });

  // The screen stays mounted below the next one, where the sound would go on.
  useEffect(() => {
    if (isFocused) player.play();
    else player.pause();
  }, [player, isFocused]);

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
