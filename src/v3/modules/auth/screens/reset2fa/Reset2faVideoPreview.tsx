import { NorvelaButton, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { Layout } from '@/components/Layout';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import type { RootState } from '@/store/rootReducer';
import { VideoPreview } from '../../components/VideoPreview';
import { FetchFinishReset2fa } from '../../services/reset2fa';

const recordAgain = () => navigationService.navigate('Reset2faIntro');

/** Screen where the customer checks the recorded video before it is handed in for review. */
export default function Reset2faVideoPreview() {
  useHideFromRecording();
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { height } = useWindowDimensions();
  const { resetKycId, secretToken } = useSelector((state: RootState) => state.account);
  const videoUri = useSelector((state: RootState) => state.reset.confirm.life_proof_video);
  const [isLoaded, setLoaded] = useState(false);
  const [isFinishing, setFinishing] = useState(false);
  useBackKeyOverride(recordAgain);

  const handleFinish = async () => {
    setFinishing(true);
    navigationService.navigate('Reset2faEnd');
    try {
      await FetchFinishReset2fa({ kyc_id: resetKycId, token: secretToken });
    } catch {
      // The last screen is already open and says that the review takes up to three days. It may not have
      // started, so the customer is taken back to the preview.
      showToast(t('error_handler_title'));
      navigationService.navigate('Reset2faVideoPreview');
    }
    setFinishing(false);
  };

  return (
    <Layout
      showBack={false}
      mainContainerStyle={styles.content}
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('reset2faVideoPreview_button_primary')}
            disabled={isFinishing}
            onPress={handleFinish}
            testID="btn-finish-reset"
          />
          <NorvelaButton
            buttonType="TEXT_LINK"
            buttonSize="LARGE"
            text={t('reset2faVideoPreview_button_secondary')}
            onPress={recordAgain}
            testID="btn-record-again"
          />
        </View>
      }
    >
      <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
        {t('reset2faVideoPreview_title')}
      </TextView>
      <View style={[styles.video, { height: height / 2 }]}>
        {videoUri && <VideoPreview uri={videoUri} onLoad={() => setLoaded(true)} />}
        {!isLoaded && (
          <ActivityIndicator
            size="large"
            color={theme.textColor.primary}
            accessibilityLabel={t('loading')}
            style={StyleSheet.absoluteFill}
          />
        )}
      </View>
    </Layout>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: Spacing.space24V },
  video: { alignSelf: 'stretch', margin: 14 },
  buttons: { width: '100%', gap: Spacing.space12V },
});
