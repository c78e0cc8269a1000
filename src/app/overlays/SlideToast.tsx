import { NorvelaSvg, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { reloadAppAsync } from 'expo';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { showToastSelector, toastContent } from '@/store/selectors';
import { hideToast } from '@/store/slices/toast';
import { useAppDispatch } from '@/store/useAppDispatch';
import { SlidingCard } from './SlidingCard';

const VISIBLE_FOR_MS = 5_000;

/**
 * Message that slides in from the top. If `reload` is set, it has a button that restarts the application. At
 * present it never appears: messages are shown by `showToast` in `src/app/shared/toast.ts`.
 */
export function SlideToast() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const isShown = useSelector(showToastSelector);
  const content = useSelector(toastContent);
  if (!isShown || !content) return null;

  const { text, cross, check, congrats, reload } = content;
  const color = { fill: theme.textColor.neutralLightest };
  return (
    <SlidingCard
      visibleFor={VISIBLE_FOR_MS}
      onHidden={() => dispatch(hideToast())}
      style={[styles.toast, congrats && styles.congrats]}
    >
      {(dismiss) => (
        <>
          {(cross || check) && (
            <Pressable role="button" aria-label={t('close')} onPress={dismiss} style={styles.icon}>
              <NorvelaSvg name={cross ? 'CloseCross' : 'Success'} width={18} height={18} color={color} />
            </Pressable>
          )}
          <TextView
            fontSize="BodyM"
            textColor="neutralLightest"
            textAlign="Left"
            style={styles.text}
            nativeProps={{ accessibilityLiveRegion: 'polite' }}
          >
            {t(text)}
          </TextView>
          {reload && (
            <Pressable role="button" onPress={() => reloadAppAsync()} style={styles.icon}>
              <TextView fontSize="BodyM" fontType="Bold" textColor="neutralLightest">
                {t('reload')}
              </TextView>
            </Pressable>
          )}
        </>
      )}
    </SlidingCard>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    toast: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 56,
      paddingHorizontal: Spacing.space16H,
      borderRadius: 12,
      backgroundColor: theme.textColor.error,
    },
    congrats: { backgroundColor: theme.textColor.success },
    icon: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
    text: { flex: 1 },
  });
