import { useIsFocused } from '@react-navigation/native';
import { NorvelaModal } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { cardBasicInfoSelector } from '@/money/card/cardData';

const warning = { iconName: 'IllustrationWarning' } as const;

/** Says why the service has stopped the card. */
export function BlockedModal() {
  const { t } = useTranslation();
  const { block_reason } = useSelector(cardBasicInfoSelector);
  return (
    <NorvelaModal
      show
      turn="notice"
      type="FeedBack"
      iconProps={warning}
      title={t('zelto_card_blocked_modal_title')}
      subtitle={block_reason || t('zelto_card_blocked_modal_subtitle')}
      buttonProps={{ text: t('zelto_card_blocked_modal_secondary_button') }}
    />
  );
}

/** After three wrong PINs the card works again with a new one. There is no other way to that than this dialog. */
export function ProviderBlockedModal() {
  const { t } = useTranslation();
  return (
    <NorvelaModal
      show={useIsFocused()}
      turn="notice"
      type="FeedBack"
      iconProps={warning}
      title={t('zelto_card_provider_blocked_modal_title')}
      subtitle={t('zelto_card_provider_blocked_modal_subtitle')}
      buttonProps={{ text: t('zelto_card_provider_blocked_modal_secondary_button') }}
      buttonSecondaryProps={{
        text: t('zelto_card_provider_blocked_modal_button'),
        // In the place of the press that closes the dialog: whoever comes back without a new PIN finds it again.
        onPress: () => navigationService.navigate('ChangePinZeltoCard', { isRecovery: true }),
      }}
    />
  );
}
