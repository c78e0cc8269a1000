import { useNavigation } from '@react-navigation/native';
import { getAnimations, Lottie, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

const ANIMATION_SIZE = 60;

/** Covers the screen while the account is being opened, which may take a while. */
export function OpeningLoader() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const navigation = useNavigation();
  // Hides the header, because its back button does nothing while the account is being opened.
  useEffect(() => {
    navigation.setOptions({ headerShown: false });
    return () => navigation.setOptions({ headerShown: true });
  }, [navigation]);
  return (
    <View role="progressbar" aria-busy aria-label={t('bank_account_loader')} style={styles.cover}>
      <Lottie
        lottieProps={{
          source: getAnimations('Loader'),
          autoPlay: true,
          loop: true,
          style: { width: ANIMATION_SIZE, height: ANIMATION_SIZE },
        }}
      />
      <TextView fontSize="SubheadlineM" textAlign="Center">
        {t('bank_account_loader')}
      </TextView>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    cover: {
      position: 'absolute',
      inset: 0,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
