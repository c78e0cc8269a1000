import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { cardActions } from '@/money/card/cardActions';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import { AddressPage } from '../address/AddressPage';
import { isAddressRight, personalAddressOf, shipmentOf } from '../address/addressModel';
import { tellCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { cardCountryOf } from './personalDataModel';
import { useCorrection } from './useUserCardDataValidation';

/** Screen on which customers correct their address. Changes are kept only after they are confirmed. */
export default function ChangeFullAddressCard() {
  const { t } = useTranslation();
  const country = cardCountryOf(useSelector(accountCountrySelector));
  const current = useSelector(({ card }: RootState) => card.updateDataForm.address);
  const [address, setAddress] = useState(() => shipmentOf(current));
  const correct = useCorrection();
  useFocusEffect(() => tellCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_PERSONAL_DATA_ADDRESS));
  useScreenTitle(t('zelto_card_onboarding_change_full_address_title'));
  if (!country) return null;
  return (
    <AddressPage
      country={country}
      address={address}
      onChange={(changed) => setAddress((known) => ({ ...known, ...changed }))}
      buttonText={t('zelto_card_onboarding_change_full_address_button')}
      isDisabled={!isAddressRight(country, address)}
      onContinue={() => {
        tellCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_ADDRESS_CONTINUE);
        correct(cardActions.setUpdatedAddress(personalAddressOf(address)));
      }}
    />
  );
}
