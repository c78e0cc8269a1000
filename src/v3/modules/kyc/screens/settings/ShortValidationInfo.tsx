import { NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { navigationService, useCloseScreen } from '@/app/shared/navigation';
import { shortValidationImg } from '@/assets/bitmaps/validation';
import { BackX } from '@/components/HeaderControls';
import { getValidationStatus, statusCodes } from '@/lib/core/identityCheckStatus';
import type { RootState } from '@/store/rootReducer';

function useShortValidationInfo() {
  const [isOpen, setOpen] = useState(true);
  const isShortValidated = useSelector(
    ({ validation, account }: RootState) =>
      getValidationStatus(validation, account) === statusCodes.shortValidation,
  );
  return { isInfoVisible: isOpen && isShortValidated, toggleInfo: () => setOpen(!isOpen) };
}

/**
 * Screen that tells customers with a short identity check what the full one unlocks. Only the back end's
 * notices and menu can open it, by the name of its route.
 */
export default function ShortValidationInfo() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { isInfoVisible, toggleInfo } = useShortValidationInfo();
  const closeScreen = useCloseScreen();

  // Closes the screen if it has nothing to show, even while the identity check is open above it.
  useEffect(() => {
    if (!isInfoVisible) closeScreen();
  }, [isInfoVisible, closeScreen]);

  if (!isInfoVisible) return null;
  return (
    <SafeAreaView style={styles.screen}>
      <BackX onPress={toggleInfo} style={styles.close} />
      <ScrollView contentContainerStyle={styles.page} showsVerticalScrollIndicator={false}>
        <Image source={shortValidationImg} alt="" resizeMode="contain" style={styles.picture} />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('validation_short_title')}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralDark">
          {t('validation_short_subtitle')}
        </TextView>
      </ScrollView>
      <View style={styles.buttons}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('validation_short_validate_identity')}
          onPress={() => navigationService.navigate('AccountValidation')}
          testID="btn-validate-identity"
        />
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="LARGE"
          text={t('validation_short_remember_validate')}
          onPress={toggleInfo}
          testID="btn-later"
        />
      </View>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    close: { marginRight: Spacing.space12H },
    page: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
    },
    picture: { width: 240, height: 210, marginBottom: Spacing.space12V },
    buttons: { gap: Spacing.space12V, padding: Spacing.space24H },
  });
