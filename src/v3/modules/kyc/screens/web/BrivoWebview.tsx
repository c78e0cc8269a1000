import { Spacing, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { endpoints } from '@/api/endpoints';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { BackX } from '@/components/HeaderControls';
import { WebPage } from '@/platform/WebPage';
import type { useBrivoWebview } from './useBrivoWebview';

interface BrivoWebviewProps extends ReturnType<typeof useBrivoWebview> {
  token: string;
  kycId: string;
  country: string;
  schema: string;
  language: string;
  showExitModal: () => void;
  /** Shown until the page has loaded. */
  loader: ReactNode;
}

/** Web page that contains the whole identity check. */
export function BrivoWebview({
  token,
  kycId,
  country,
  schema,
  language,
  showExitModal,
  loader,
  webviewRef,
  toggleCanGoBack,
  validationIntegrated,
  handleBrivoMessages,
}: BrivoWebviewProps) {
  const { t } = useTranslation();
  const { themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [isLoading, setLoading] = useState(true);
  useHideFromRecording();
  return (
    <View style={styles.screen}>
      <WebPage
        ref={webviewRef}
        uri={endpoints.validationsWebUrl(token, kycId, country, schema, language, themeType ?? 'light')}
        title={t('validation_short_title')}
        isPrivate
        script={validationIntegrated}
        onLoaded={() => setLoading(false)}
        onNavigate={toggleCanGoBack}
        onMessage={handleBrivoMessages}
      />
      {isLoading && loader}
      <BackX onPress={showExitModal} style={styles.exit} />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    exit: { position: 'absolute', zIndex: 2, top: Spacing.space16V, right: Spacing.space16H },
  });
