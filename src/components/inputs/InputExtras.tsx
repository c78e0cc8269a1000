import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { imageInputOk } from '@/assets/bitmaps/icons';
import { pasteIcon } from '@/assets/bitmaps/options';
import { ZeltoSvgIcon } from '../ZeltoSvgIcon';

export interface InputExtrasProps {
  iconPaste?: boolean;
  onClickPaste?: () => void;
  iconResetInput?: boolean;
  onClickReset?: () => void;
  onPressScan?: () => void;
}

interface IconButtonProps {
  label: string;
  testID?: string;
  onPress?: () => void;
  children: ReactNode;
}

function IconButton({ label, testID, onPress, children }: IconButtonProps) {
  return (
    <Pressable
      testID={testID}
      role="button"
      aria-label={label}
      hitSlop={13}
      onPress={() => onPress?.()}
      style={({ pressed }) => pressed && styles.pressed}
    >
      {children}
    </Pressable>
  );
}

/** Icons at the end of a text field: a tick, and buttons to paste, clear and scan. */
export function InputExtras({
  isCheckVisible,
  iconPaste = false,
  onClickPaste,
  iconResetInput = false,
  onClickReset,
  onPressScan,
}: InputExtrasProps & { isCheckVisible: boolean }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const isEmpty = !isCheckVisible && !iconPaste && !iconResetInput && !onPressScan;
  if (isEmpty) return null;
  return (
    <View style={styles.row}>
      {isCheckVisible && <Image source={imageInputOk} alt="" style={styles.check} />}
      {iconPaste && (
        <Pressable
          testID="btn-input-paste"
          role="button"
          hitSlop={8}
          onPress={() => onClickPaste?.()}
          style={({ pressed }) => [styles.pill, themedStyles.pill, pressed && styles.pressed]}
        >
          <Image source={pasteIcon} alt="" resizeMode="contain" style={styles.paste} />
          <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
            {t('paste')}
          </TextView>
        </Pressable>
      )}
      {iconResetInput && (
        <IconButton label={t('clear_text')} testID="btn-input-reset" onPress={onClickReset}>
          <NorvelaSvg name="CloseCross" width={13} height={13} color={{ fill: theme.textColor.disabled }} />
        </IconButton>
      )}
      {onPressScan && (
        <IconButton label={t('scan_the_qr_code')} onPress={onPressScan}>
          <ZeltoSvgIcon name="QrScanner" width={18} height={18} color={{ fill: theme.textColor.primary }} />
        </IconButton>
      )}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ pill: { backgroundColor: theme.bg.primaryLightest } });

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, paddingLeft: 8, paddingBottom: 6 },
  check: { width: 18, height: 18 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 5,
    paddingHorizontal: 12,
    borderRadius: 20,
  },
  paste: { width: 14, height: 14 },
  pressed: { opacity: 0.5 },
});
