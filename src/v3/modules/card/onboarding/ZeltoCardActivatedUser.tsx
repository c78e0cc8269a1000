import { FadeSlideView, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { openCard } from '../services/openCard';

const DISPLAY_TIME_MS = 2000;

/** Screen that confirms for a moment that the customer has joined the card service, then opens the card. */
export default function ZeltoCardActivatedUser() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  useEffect(() => {
    logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_PERSONAL_DATA_SUCCESS);
    const timer = setTimeout(openCard, DISPLAY_TIME_MS);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.page}>
      <FadeSlideView duration={450}>
        <ZeltoSvgIcon name="Estados_Success" width={120} height={120} />
      </FadeSlideView>
      <FadeSlideView duration={500}>
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('zelto_card_created_user_title')}
        </TextView>
      </FadeSlideView>
      <FadeSlideView duration={550}>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {t('zelto_card_created_user_description')}
        </TextView>
      </FadeSlideView>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
      backgroundColor: theme.bg.base,
    },
  });
