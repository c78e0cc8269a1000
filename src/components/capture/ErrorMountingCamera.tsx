import { Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { ErrorRounded } from '@/assets/drawings/statusIcons';
import { Button } from '../buttons/Button';
import { OutlineButton } from '../buttons/OutlineButton';
import { PermissionRefused } from './PermissionRefused';
import { StepsProgressHeader } from './StepsProgressHeader';

interface ErrorMountingCameraProps {
  /** Whether the customer refused the camera permission, which can still be granted in the settings. */
  isRefused?: boolean;
  /** Called by the "Try again" button. */
  handleCameraError: () => void;
  handleGoToBack: () => void;
}

export function ErrorMountingCamera({
  isRefused = false,
  handleCameraError,
  handleGoToBack,
}: ErrorMountingCameraProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <SafeAreaView style={[styles.screen, { backgroundColor: theme.bg.base }]}>
      <StepsProgressHeader onlyBack onPressBack={handleGoToBack} />
      <View style={styles.message}>
        <ErrorRounded width="100%" height="20%" stroke={theme.bg.error} />
        <TextView fontSize="SubheadlineL" fontType="Bold">
          {t('home_validation_camera_error_mounting_title')}
        </TextView>
        {isRefused && <PermissionRefused permission="camera" />}
      </View>
      <Button text={t('home_validation_camera_error_mounting_button_retry')} onPress={handleCameraError} />
      <OutlineButton
        title={t('home_validation_camera_error_mounting_button_go_home')}
        onPress={handleGoToBack}
      />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, gap: Spacing.space12V, padding: Spacing.space24H },
  message: { flex: 1, justifyContent: 'center', gap: Spacing.space24V },
});
