import { NorvelaButton, Spacing, type TextColorKey, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, View } from 'react-native';

interface PermissionRefusedProps {
  permission: 'camera' | 'microphone';
  textColor?: TextColorKey;
}

/**
 * Explains a refused camera or microphone permission, with a button to the system settings. The system asks
 * only once, so the permission can only be granted there.
 */
export function PermissionRefused({ permission, textColor }: PermissionRefusedProps) {
  const { t } = useTranslation();
  const isCamera = permission === 'camera';
  return (
    <View style={styles.box}>
      <View role="alert" accessible>
        <TextView fontType="Bold" fontSize="SubheadlineM" textColor={textColor}>
          {t(isCamera ? 'qr_payments_permissions_denied_title' : 'microphone_refused_title')}
        </TextView>
        <TextView fontSize="BodyM" textColor={textColor}>
          {t(isCamera ? 'qr_payments_permissions_denied_description' : 'microphone_refused_description')}
        </TextView>
      </View>
      <NorvelaButton
        testID="camera-open-config-button"
        buttonType="SECONDARY"
        buttonSize="MEDIUM"
        text={t('camera_open_settings')}
        onPress={() => Linking.openSettings().catch(() => undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  /** Fits into the narrowest frame that is drawn around a camera. */
  box: { alignSelf: 'center', width: 220, gap: Spacing.space16V },
});
