import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ModalNew } from '@/components/modals/ModalNew';
import { getRemoteValueBoolean } from '@/platform/remoteConfiguration';
import { remoteKeys } from '@/store/constants/remoteNames';

/**
 * Dialog about maintenance work at the exchange. It opens if the remote configuration announces maintenance
 * when the home screen mounts.
 */
export function MaintenanceModal() {
  const { t } = useTranslation();
  const [isVisible, setVisible] = useState(
    () => getRemoteValueBoolean(remoteKeys.RC_MODAL_MAINTENANCE) ?? false,
  );
  return (
    <ModalNew priority="notice" isVisible={isVisible}>
      <View style={styles.content}>
        <TextView fontSize="HeadelineM" fontType="Bold" isHeading>
          {t('modal_maintenance_title')}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {t('modal_maintenance_description')}
        </TextView>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('understood')}
          onPress={() => setVisible(false)}
        />
      </View>
    </ModalNew>
  );
}

const styles = StyleSheet.create({ content: { width: '100%', gap: Spacing.space16V } });
