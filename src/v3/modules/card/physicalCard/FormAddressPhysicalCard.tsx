import { useFocusEffect } from '@react-navigation/native';
import { Loader, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { cardActions } from '@/money/card/cardActions';
import { accountCountrySelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { AddressPage } from '../address/AddressPage';
import { isAddressValid } from '../address/addressModel';
import { CardLoadError } from '../components/CardLoadError';
import { type CardCountry, toCardCountry } from '../personalData/personalDataModel';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { useLoadCard } from '../services/useLoadCard';
import { NotAuthorizedView } from './NotAuthorizedView';
import { usePhysicalAddress } from './usePhysicalAddress';
import { useRequestPhysicalCard } from './useRequestPhysicalCard';

/** Screen for the delivery address of a plastic card, if the customer can order one. */
export default function FormAddressPhysicalCard() {
  const { t } = useTranslation();
  useScreenTitle(t('zelto_card_request_physical_card_form_title'));
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_REQUEST_PHYSICAL_DATA_CHANGE));
  const { isLoading, retry } = useLoadCard();
  const { canRequestPhysicalCard } = useRequestPhysicalCard();
  const country = toCardCountry(useSelector(accountCountrySelector));

  if (retry) return <CardLoadError onRetry={retry} onBack={() => navigationService.goBack()} />;
  if (isLoading) return <FullPageLoader />;
  return canRequestPhysicalCard && country ? <AddressStep country={country} /> : <NotAuthorizedView />;
}

/** Form for the delivery address, which opens the confirmation screen. */
function AddressStep({ country }: { country: CardCountry }) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { address, change, isLoading } = usePhysicalAddress();

  const handleContinue = () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_REQUEST_PHYSICAL_DATA_CONTINUE);
    dispatch(cardActions.setCardPhysicalAddress(address));
    navigationService.navigate('MainScreenPhysicalCard');
  };

  if (isLoading) return <FullPageLoader />;

  return (
    <AddressPage
      subtitle={t('zelto_card_request_physical_card_form_subtitle')}
      country={country}
      address={address}
      onChange={change}
      buttonText={t('continue')}
      isDisabled={!isAddressValid(country, address)}
      onContinue={handleContinue}
    />
  );
}

function FullPageLoader() {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.page}>
      <Loader />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
