import { useFocusEffect } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { cardActions } from '@/money/card/cardActions';
import type { RootState } from '@/store/rootReducer';
import { accountCountrySelector } from '@/store/selectors';
import { AddressPage } from '../address/AddressPage';
import { isAddressValid, toPersonalAddress, toShipmentAddress } from '../address/addressModel';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { toCardCountry } from './personalDataModel';
import { useSaveCorrection } from './useUserCardDataValidation';

/** Screen on which customers correct their address. Changes are stored only after they are confirmed. */
export default function ChangeFullAddressCard() {
  const { t } = useTranslation();
  const country = toCardCountry(useSelector(accountCountrySelector));
  const storedAddress = useSelector(({ card }: RootState) => card.updateDataForm.address);
  const [address, setAddress] = useState(() => toShipmentAddress(storedAddress));
  const saveCorrection = useSaveCorrection();
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_PERSONAL_DATA_ADDRESS));
  useScreenTitle(t('zelto_card_onboarding_change_full_address_title'));

  if (!country) return null;
  return (
    <AddressPage
      country={country}
      address={address}
      onChange={(changes) => setAddress((previous) => ({ ...previous, ...changes }))}
      buttonText={t('zelto_card_onboarding_change_full_address_button')}
      isDisabled={!isAddressValid(country, address)}
      onContinue={() => {
        logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_DATA_ADDRESS_CONTINUE);
        saveCorrection(cardActions.setUpdatedAddress(toPersonalAddress(address)));
      }}
    />
  );
}
