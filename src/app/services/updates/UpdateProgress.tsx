import { BaseModal, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Spacing } from '@/styles/spacing';
import { ForceUpdateIllustration } from './ForceUpdateIllustration';
import type { ScriptUpdate } from './useScriptUpdate';

/** Keeps the sheet open on the back key and on a press outside it. */
const ignoreClose = () => undefined;

/** Bottom sheet with the progress of an update over the air. The application restarts at the end. */
export default function UpdateProgress({ stage, percent }: ScriptUpdate) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);

  return (
    <BaseModal
      priority="error"
      visible={stage !== 'none'}
      onClose={ignoreClose}
      placement="bottom"
      backdropColor={theme.bg.neutralDarkest}
      accessibilityLabel={t('codepush_update_app_title')}
    >
      <View style={styles.panel}>
        <ForceUpdateIllustration width={140} height={140} />
        <TextView fontSize="DisplayM" fontType="Bold" isHeading>
          {t('codepush_update_app_title')}
        </TextView>
        <TextView fontSize="BodyM">{t('codepush_update_app_subtitle')}</TextView>
        {stage === 'downloading' && (
          <View
            role="progressbar"
            aria-label={t('codepush_update_app_title')}
            aria-valuenow={percent}
            aria-valuemin={0}
            aria-valuemax={100}
            style={styles.track}
          >
            <View style={[styles.progress, { width: `${percent}%` }]} />
          </View>
        )}
      </View>
    </BaseModal>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    panel: {
      height: '50%',
      minHeight: 360,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space20H,
      borderTopLeftRadius: 20,
      borderTopRightRadius: 20,
      backgroundColor: theme.bg.base,
    },
    track: {
      height: 5,
      width: '75%',
      borderRadius: 20,
      overflow: 'hidden',
      backgroundColor: theme.bg.neutralDark,
    },
    progress: { height: 5, borderRadius: 20, backgroundColor: theme.bg.primary },
  });
