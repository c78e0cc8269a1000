import { useNavigation } from '@react-navigation/native';
import { Loader } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { CameraShape } from '@/components/capture/CameraShape';
import { PortraitCamera } from '@/components/capture/PortraitCamera';
import { discardPhoto } from '@/platform/discardPhoto';
import type { RootState } from '@/store/rootReducer';
import { uploadVideo } from '../../services/reset2fa';

const VIDEO_SECONDS = 8;

/** Returns the seconds since the recording started, up to `VIDEO_SECONDS`. */
function useRecordedSeconds(isRecording: boolean): number {
  const [seconds, setSeconds] = useState(0);
  useEffect(() => {
    if (!isRecording) return;
    setSeconds(0);
    const timer = setInterval(() => setSeconds((previous) => Math.min(previous + 1, VIDEO_SECONDS)), 1_000);
    return () => clearInterval(timer);
  }, [isRecording]);
  return seconds;
}

/** Screen that films the customer, who holds up their identity document and reads a sentence aloud. */
export default function Reset2faLifeProof() {
  useHideFromRecording();
  const { t } = useTranslation();
  const { secretPhrase, resetKycId, secretToken } = useSelector((state: RootState) => state.account);
  const [isRecording, setRecording] = useState(false);
  const [isUploading, setUploading] = useState(false);
  const navigation = useNavigation();
  const recordedSeconds = useRecordedSeconds(isRecording);

  const handleVideo = async (video?: { uri: string }) => {
    setRecording(false);
    if (!video) {
      showToast(t('error_handler_title'));
      navigationService.navigate('Reset2faIntro');
      return;
    }

    setUploading(true);
    const isUploaded = await uploadVideo({ kyc_id: resetKycId, token: secretToken }, video);
    discardPhoto(video.uri);
    // The camera starts to record as soon as it is rendered. After a failed upload it is rendered again, so
    // that the customer can try again. After a successful upload the loader stays, so that nothing is
    // recorded behind the preview.
    if (!isUploaded) {
      showToast(t('error_handler_title'));
      setUploading(false);
      return;
    }
    if (navigation.isFocused()) navigationService.replace('Reset2faVideoPreview');
  };

  if (isUploading) return <Loader />;
  return (
    <PortraitCamera
      t={t}
      navigation={navigation}
      style={styles.video}
      video
      videoSeconds={VIDEO_SECONDS}
      isLowVideoQuality
      title={t('title_reset_life_proof')}
      description={t('reset2faLifeProof_description')}
      sentence={secretPhrase ?? ''}
      shape={CameraShape}
      shapeProps={{ progress: (100 * recordedSeconds) / VIDEO_SECONDS }}
      onRecording={() => setRecording(true)}
      onTakeVideo={handleVideo}
    />
  );
}

/** No border, because `CameraShape` already draws rings around the picture. */
const styles = StyleSheet.create({ video: { borderWidth: 0 } });
