import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { countryCodes } from '@/lib/core/countries';
import { gateways } from '@/lib/core/transactions';
import { accountCountrySelector } from '@/store/selectors';
import { ConditionsModal } from '../modals/ConditionsModal';

interface ModalTranferProps {
  isVisible?: boolean;
  /** Called when the customer has accepted the conditions. */
  onPress?: () => void;
  onClose?: () => void;
  gateway?: string;
}

/** Returns the translation key of the text that says from whose account the money has to come. */
export function getConditionsKey(country: string | null | undefined, gateway: string | undefined) {
  switch (country) {
    case countryCodes.URUGUAY:
      return gateway === gateways.MERCADOPAGO ? 'modal_deposit_subtitle_mp' : 'modal_deposit_subtitle_uy';
    case countryCodes.BRAZIL:
      return 'modal_deposit_subtitle';
    case countryCodes.MEXICO:
      return 'modal_deposit_subtitle_mex';
    default:
      return gateway === gateways.BANK_TRANSFER_CVU
        ? 'modal_deposit_subtitle_cvu'
        : 'modal_deposit_subtitle_def';
  }
}

/** Dialog with the conditions of a deposit, which the customer has to confirm. */
export function ModalTranfer({ isVisible = false, onPress, onClose, gateway }: ModalTranferProps) {
  const { t } = useTranslation();
  const country = useSelector(accountCountrySelector);
  return (
    <ConditionsModal
      isVisible={isVisible}
      title={t(country === countryCodes.MEXICO ? 'modal_deposit_title_mx' : 'modal_deposit_title')}
      subtitle={t(getConditionsKey(country, gateway))}
      onPress={onPress}
      onClose={onClose}
    />
  );
}
