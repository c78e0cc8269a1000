import {
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { errorInternet } from '@/assets/bitmaps/shell';
import { i18n } from '@/i18n/i18n';
import { restartApplication } from '../shared/restartApplication';

interface ErrorHandlerProps {
  /** Called by the button. By default the application restarts. */
  onContinue?: () => unknown;
}

/** Error page for a screen that failed to render. */
export function ErrorHandler({ onContinue = restartApplication }: ErrorHandlerProps) {
  return (
    <ErrorPage title={i18n.t('error_handler_title')} subtitle={i18n.t('error_handler_subtitle')}>
      <NorvelaButton
        buttonSize="LARGE"
        buttonType="PRIMARY"
        text={i18n.t('continue')}
        testID="btn-error-boundary"
        onPress={onContinue}
      />
    </ErrorPage>
  );
}

export default ErrorHandler;

interface ScreenLoadErrorProps {
  /** Whether the missing screen would have shown the result of a payment. */
  isResult: boolean;
  onRetry: () => void;
  onLeave?: () => void;
}

/**
 * Error page for a screen that couldn't be loaded. In place of a payment's result it first says that the
 * payment was received, so that the customer doesn't repeat it.
 */
export function ScreenLoadError({ isResult, onRetry, onLeave }: ScreenLoadErrorProps) {
  return (
    <ErrorPage
      isResult={isResult}
      title={i18n.t(isResult ? 'payment_received' : 'couldnt_load')}
      subtitle={i18n.t(isResult ? 'payment_result_missing' : 'bad_connection_description')}
    >
      <NorvelaButton
        buttonSize="LARGE"
        buttonType="PRIMARY"
        text={i18n.t('retry')}
        testID="btn-missing-screen-retry"
        onPress={onRetry}
      />
      {onLeave && (
        <NorvelaButton
          buttonSize="LARGE"
          buttonType="TERTIARY"
          text={i18n.t(isResult ? 'go_to_home' : 'back')}
          testID="btn-missing-screen-leave"
          onPress={onLeave}
        />
      )}
    </ErrorPage>
  );
}

interface ErrorPageProps {
  title: string;
  subtitle: string;
  isResult?: boolean;
  /** The buttons. */
  children: ReactNode;
}

/** Layout of the error pages. Works without the store and the navigation, in case either has failed. */
function ErrorPage({ title, subtitle, isResult = false, children }: ErrorPageProps) {
  const styles = useThemeAwareObject(createStyles);
  const { theme } = useTheme();
  return (
    <View style={styles.screen}>
      <View style={styles.content}>
        {isResult ? (
          <NorvelaSvg name="CheckCircle" width={96} height={96} color={{ fill: theme.textColor.success }} />
        ) : (
          <Image source={errorInternet} style={styles.image} resizeMode="contain" />
        )}
        <View style={styles.texts}>
          <TextView fontSize="HeadlineL" fontType="Bold" textColor="neutralDark" isHeading>
            {title}
          </TextView>
          <TextView fontSize="SubheadlineM" textColor="neutralLight" style={styles.subtitle}>
            {subtitle}
          </TextView>
        </View>
      </View>
      <View style={styles.footer}>{children}</View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    image: { width: 220, height: 225 },
    texts: { margin: 40 },
    subtitle: { marginTop: 20 },
    footer: { gap: 8, marginBottom: Spacing.space24V, marginHorizontal: Spacing.space24H },
  });
