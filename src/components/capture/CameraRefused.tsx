import { NorvelaButton, Spacing, type TextColorKey, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, View } from 'react-native';

/** The user has refused the camera: the system asks only once, its settings are the way back. */
export function CameraRefused({ textColor }: { textColor?: TextColorKey }) {
  const { t } = useTranslation();
  return (
    <View style={styles.box}>
      <TextView fontSize="SubheadlineM" textColor={textColor} nativeProps={{ role: 'alert' }}>
        {t('camera_refused')}
      </TextView>
      <NorvelaButton
        buttonType="SECONDARY"
        buttonSize="MEDIUM"
        text={t('camera_open_settings')}
        onPress={() => Linking.openSettings().catch(() => undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  /** Inside the narrowest frame that is drawn around a camera. */
  box: { alignSelf: 'center', width: 220, gap: Spacing.space16V },
});
