import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button } from '../buttons/Button';
import { ModalNew } from '../modals/ModalNew';
import { CheckBoxSquare } from '../selection/CheckBoxSquare';
import { NoticeText } from './NoticeText';
import { useModalCbuUpdateWithConfirmation } from './useModalCbuUpdateWithConfirmation';

/** Some translated labels already end with a colon, which is removed first. */
const formatDetail = (label: string, value = '') => `${label.replace(/[:\s]+$/, '')}:  ${value}`;

/**
 * Shows Argentine customers the exchange's new account, to which they transfer money when they buy. It closes
 * once they confirm that they have saved the details.
 */
export const ModalCbuUpdateWithConfirmation = memo(function ModalCbuUpdateWithConfirmation() {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { t, isVisible, onShow, isCheck, onPress, onPressCheck, writeToClipboard, ...account } =
    useModalCbuUpdateWithConfirmation();
  return (
    <ModalNew priority="notice" isVisible={isVisible} onShow={onShow} viewStyle={styles.card}>
      <NoticeText
        title={t('dashboard_cbu_update_modal_with_confirmation_title')}
        description={t('dashboard_cbu_update_modal_with_confirmation_description')}
      />
      <View style={styles.data}>
        <Pressable
          role="button"
          aria-label={`${t('copy')} CBU`}
          hitSlop={8}
          onPress={writeToClipboard}
          style={({ pressed }) => [styles.cbu, pressed && styles.pressed]}
        >
          <TextView fontSize="BodyM">{formatDetail(t('cbu'), account.bank_account_number)}</TextView>
          <NorvelaSvg name="Copy" width={16} height={16} color={{ fill: theme.textColor.primary }} />
        </Pressable>
        <TextView fontSize="BodyM">
          {formatDetail(t('dashboard_cbu_update_modal_titular_bank'), account.owner_name)}
        </TextView>
        <TextView fontSize="BodyM">
          {formatDetail(t('dashboard_cbu_update_modal_tipe_account_bank'), account.bank_account_type)}
        </TextView>
        <TextView fontSize="BodyM">
          {formatDetail(t('dashboard_cbu_update_modal_bank_name'), account.bank_name)}
        </TextView>
      </View>
      <CheckBoxSquare checked={isCheck} onCheck={onPressCheck}>
        <TextView fontSize="BodyM" textAlign="Left" style={styles.label}>
          {t('dashboard_cbu_update_modal_with_confirmation_checkbox')}
        </TextView>
      </CheckBoxSquare>
      <Button
        text={t('dashboard_cbu_update_modal_with_confirmation_button')}
        disabled={!isCheck}
        onPress={onPress}
      />
    </ModalNew>
  );
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    card: { gap: 20 },
    data: {
      alignItems: 'center',
      gap: 8,
      width: '100%',
      padding: 16,
      borderRadius: 12,
      backgroundColor: theme.bg.primaryLightest,
    },
    cbu: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    pressed: { opacity: 0.5 },
    label: { flexShrink: 1 },
  });
