import { useQueryClient } from '@tanstack/react-query';
import {
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useGetAccount } from '../core/account';
import { walletNavigation } from './walletNavigation';

/**
 * Error screen above the screen whose request was refused with 401. While it isn't known whether the customer
 * has a wallet, this is the only screen, and its button loads the accounts again.
 */
export default function NoConnection() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { isError, mutate } = useGetAccount();
  const cache = useQueryClient();

  const handleRetry = () => {
    if (isError) return mutate();
    walletNavigation.goBack();
    // Repeats the requests that have failed on the screen below.
    return cache.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' });
  };

  return (
    <SafeAreaView style={styles.screen}>
      <View style={styles.content}>
        <NorvelaSvg name="IllustrationWarning" width={140} height={140} />
        <TextView fontType="Bold" isHeading>
          {t('orvane_mobile_no_connection_title')}
        </TextView>
        <TextView fontSize="BodyM" fontType="Medium" textColor="neutralLight">
          {t('orvane_mobile_no_connection_subtitle')}
        </TextView>
        <View style={styles.button}>
          <NorvelaButton
            testID="reconnect-button"
            buttonType="SECONDARY"
            buttonSize="SMALL"
            text={t('retry')}
            onPress={handleRetry}
          />
        </View>
      </View>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.neutralLightest },
    content: {
      alignItems: 'center',
      gap: Spacing.space16V,
      paddingTop: Spacing.space48V,
      paddingHorizontal: Spacing.space16H,
    },
    button: { width: 140 },
  });
