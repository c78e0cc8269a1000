import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { reloadAppAsync } from 'expo';
import { Image, StyleSheet, View } from 'react-native';
import { errorInternet } from '@/assets/bitmaps/shell';
import { i18n } from '@/i18n/i18n';
import { forgetInitialLink } from '@/platform/incomingLinks';

/** Reloads the whole script, so that the state that led to the error is gone too. */
const beginAnew = () => {
  forgetInitialLink()
    .finally(() => reloadAppAsync())
    .catch(() => undefined);
};

interface ErrorHandlerProps {
  /** What the button does. Without it the application restarts. */
  onContinue?: () => void;
}

/** Needs neither the store nor the navigation, so it works when either is what failed. */
export function ErrorHandler({ onContinue = beginAnew }: ErrorHandlerProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.screen}>
      <View style={styles.content}>
        <Image source={errorInternet} style={styles.image} resizeMode="contain" />
        <View style={styles.texts}>
          <TextView fontSize="HeadlineL" fontType="Bold" textColor="neutralDark">
            {i18n.t('error_handler_title')}
          </TextView>
          <TextView fontSize="SubheadlineM" textColor="neutralLight" style={styles.subtitle}>
            {i18n.t('error_handler_subtitle')}
          </TextView>
        </View>
      </View>
      <View style={styles.footer}>
        <NorvelaButton
          buttonSize="LARGE"
          buttonType="PRIMARY"
          text={i18n.t('continue')}
          testID="btn-error-boundary"
          onPress={onContinue}
        />
      </View>
    </View>
  );
}

export default ErrorHandler;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    image: { width: 220, height: 225 },
    texts: { margin: 40 },
    subtitle: { marginTop: 20 },
    footer: { marginBottom: Spacing.space24V, marginHorizontal: Spacing.space24H },
  });
