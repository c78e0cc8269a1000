import { BaseModal, Loader, NorvelaButton, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Spacing } from '@/styles/spacing';
import { ForceUpdateIllustration } from './ForceUpdateIllustration';
import { useForceUpdate } from './useForceUpdate';

/** Keeps the page open on the back key and on a press outside it. */
const ignoreClose = () => undefined;

/** Page over every screen if this version is too old. Only an optional update can be skipped. */
export default function ForceUpdate() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { isVisible, skipButtonIsShown, loading, onPressUpdate, onPressSkip } = useForceUpdate();

  return (
    <BaseModal
      priority="error"
      visible={isVisible}
      onClose={ignoreClose}
      placement="bottom"
      accessibilityLabel={t('update_app_title')}
    >
      <SafeAreaView style={styles.screen}>
        <View style={styles.body}>
          <ForceUpdateIllustration width={200} height={200} />
          <TextView fontSize="HeadlineL" fontType="Bold" style={styles.title} isHeading>
            {t('update_app_title')}
          </TextView>
          <TextView fontSize="BodyM">{t('update_app_subtitle')}</TextView>
        </View>
        <View style={styles.footer}>
          {loading ? (
            <Loader />
          ) : (
            <>
              <NorvelaButton
                buttonType="PRIMARY"
                buttonSize="LARGE"
                text={t('update_app')}
                onPress={onPressUpdate}
              />
              {skipButtonIsShown && (
                <NorvelaButton
                  buttonType="TERTIARY"
                  buttonSize="LARGE"
                  text={t('dismiss')}
                  onPress={onPressSkip}
                />
              )}
            </>
          )}
        </View>
      </SafeAreaView>
    </BaseModal>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, paddingHorizontal: Spacing.space24H, backgroundColor: theme.bg.base },
    body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    title: { marginTop: Spacing.space40V, marginBottom: Spacing.space20V },
    footer: { minHeight: 130, justifyContent: 'flex-end', gap: Spacing.space20V, paddingVertical: 20 },
  });
