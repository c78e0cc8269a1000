import { useIsFocused } from '@react-navigation/native';
import { NorvelaModal } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { cardBasicInfoSelector } from '@/money/card/cardData';

const warning = { iconName: 'IllustrationWarning' } as const;

/** Dialog that says why the card service has blocked the card. */
export function BlockedModal() {
  const { t } = useTranslation();
  const { block_reason } = useSelector(cardBasicInfoSelector);
  return (
    <NorvelaModal
      show
      priority="notice"
      type="FeedBack"
      iconProps={warning}
      title={t('zelto_card_blocked_modal_title')}
      subtitle={block_reason || t('zelto_card_blocked_modal_subtitle')}
      buttonProps={{ text: t('zelto_card_blocked_modal_secondary_button') }}
    />
  );
}

/**
 * Dialog for a card that is locked after three wrong PINs. Its second button opens the screen for a new PIN,
 * which unlocks the card.
 */
export function ProviderBlockedModal() {
  const { t } = useTranslation();
  return (
    <NorvelaModal
      show={useIsFocused()}
      priority="notice"
      type="FeedBack"
      iconProps={warning}
      title={t('zelto_card_provider_blocked_modal_title')}
      subtitle={t('zelto_card_provider_blocked_modal_subtitle')}
      buttonProps={{ text: t('zelto_card_provider_blocked_modal_secondary_button') }}
      buttonSecondaryProps={{
        text: t('zelto_card_provider_blocked_modal_button'),
        // `onPress` replaces the default handler, which closes the dialog. The dialog must stay open until
        // there is a new PIN.
        onPress: () => navigationService.navigate('ChangePinZeltoCard', { isRecovery: true }),
      }}
    />
  );
}
