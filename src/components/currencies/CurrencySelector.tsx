import { NorvelaDropDown } from '@zelto/norvela';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { referenceCurrencySelector } from '@/store/selectors';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { SelectorCryptoModal } from './SelectorCryptoModal';
import { useSelectedCryptoModal } from './useSelectedCryptoModal';

/** Drop-down to see and change the currency of the totals. The analytics `event` is logged when it closes. */
export function CurrencySelector({
  event,
  testID = 'dropdown-reference-currency',
}: {
  event: string;
  testID?: string;
}) {
  const referenceCurrency = useSelector(referenceCurrencySelector);
  const [pendingCurrency, setPendingCurrency] = useState<string>();
  const { changeSelectedCryptoModalVisible, toggleModal } = useSelectedCryptoModal({ tip: true });
  const currency = pendingCurrency ?? referenceCurrency;
  if (!currency) return null;

  return (
    <>
      <NorvelaDropDown
        type="Default"
        size="Small"
        title={currency}
        icon={(size) => <CachedCoinImage currency={currency} width={size} height={size} />}
        isActive={changeSelectedCryptoModalVisible}
        onPress={toggleModal}
        testID={testID}
      />
      <SelectorCryptoModal
        cryptoTicker={currency}
        isVisible={changeSelectedCryptoModalVisible}
        setCurrency={setPendingCurrency}
        toggleModal={(ticker) => {
          toggleModal();
          const params = ticker ? { currency_selected: ticker } : undefined;
          logEvent(actionEvent(event, params));
        }}
      />
    </>
  );
}
