import { Chip } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ImageBackground, Pressable, StyleSheet } from 'react-native';
import { cardImage, cardStoppedImage } from '@/assets/bitmaps/card';
import { MenuLogo } from '@/assets/drawings/menuIcons';
import { useCardBasicInfo, useCardDashboard, useCardState } from '@/money/card/cardData';
import { ECardDetailStatus } from '@/money/card/cardStates';

interface CardDetailRowProps {
  /** Ignored while the card is paused or blocked. */
  onPress?: () => void;
}

/** Strip for the main card. Shows its last digits, or that the card is virtual, paused or blocked. */
export function CardDetailRow({ onPress }: CardDetailRowProps) {
  const { t } = useTranslation();
  const { mainCardStatus } = useCardBasicInfo();
  const { mainCardType } = useCardState();
  const { main_card } = useCardDashboard().userDashboard;

  switch (mainCardStatus) {
    case ECardDetailStatus.NOT_CREATED:
      return null;
    case ECardDetailStatus.PAUSED:
      return (
        <Strip isStopped>
          <Chip
            size="Small"
            status="Info"
            icon
            iconName="Info"
            // On the card's own screen, which passes no `onPress`, screen readers announce that the customer
            // has just paused the card.
            isAlert={!onPress}
            title={t('zelto_card_dashboard_img_paused')}
          />
        </Strip>
      );
    case ECardDetailStatus.BLOCKED:
      return (
        <Strip isStopped>
          <Chip
            size="Small"
            status="Info"
            type="Corner"
            borderCorner="Small"
            title={t('zelto_card_dashboard_img_disabled')}
          />
        </Strip>
      );
    default: {
      const maskedNumber = `•••• ${main_card?.last_four_digits ?? ''}`.trim();
      const title =
        mainCardType === 'virtual' ? t('products_zelto_card_dashboard_title_virtual') : maskedNumber;
      return (
        <Pressable
          accessibilityRole={onPress && 'button'}
          disabled={!onPress}
          onPress={onPress}
          style={({ pressed }) => pressed && styles.pressed}
        >
          <Strip>
            <Chip size="Small" status="Info" title={title} />
          </Strip>
        </Pressable>
      );
    }
  }
}

function Strip({ isStopped = false, children }: { isStopped?: boolean; children: ReactNode }) {
  return (
    <ImageBackground
      source={isStopped ? cardStoppedImage : cardImage}
      resizeMode="stretch"
      style={styles.strip}
      imageStyle={styles.picture}
    >
      <MenuLogo width={28} height={28} fill="#FFFFFF" style={styles.logo} />
      {children}
    </ImageBackground>
  );
}

const styles = StyleSheet.create({
  strip: {
    width: '100%',
    maxWidth: 340,
    // The proportions of a real card.
    aspectRatio: 1.586,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    padding: 16,
  },
  logo: { alignSelf: 'flex-start' },
  picture: { width: '100%', height: '100%', borderRadius: 12 },
  pressed: { opacity: 0.7 },
});
