import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { segmentSetup } from '@/app/shared/analytics';
import { navigationRef, navigationService } from '@/app/shared/navigation';
import { OrvaneWelcome } from '@/assets/drawings/wallet';

/** If a link has opened this screen, there may be no screen to go back to. */
const goBackOrHome = () => {
  if (navigationRef.canGoBack()) navigationService.goBack();
  else navigationService.navigate('BottomTabNavigator', { screen: 'Dashboard' });
};

/** Page shown instead of the Web3 wallet to customers who can't have one yet. */
export function ComingSoon() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  useEffect(() => segmentSetup.screen('view_orvane_coming_soon'), []);
  return (
    <SafeAreaView edges={['top']} style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <OrvaneWelcome />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('orvane_mobile_coming_soon_title')}
        </TextView>
        <TextView textColor="neutralLight">{t('orvane_mobile_coming_soon_subtitle')}</TextView>
      </ScrollView>
      <View style={styles.foot}>
        <NorvelaButton
          testID="orvane-continue-button"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('orvane_mobile_button_continue')}
          onPress={goBackOrHome}
        />
      </View>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space16V,
      padding: Spacing.space24H,
    },
    foot: { padding: Spacing.space24H },
  });
