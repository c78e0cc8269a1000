import { NorvelaDropDown } from '@zelto/norvela';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SelectorCryptoModal } from '@/components/currencies/SelectorCryptoModal';
import { useSelectedCryptoModal } from '@/components/currencies/useSelectedCryptoModal';
import { referenceCurrencySelector } from '@/store/selectors';

/** The currency of the totals, and the way to change it. */
export function CurrencySelector() {
  const referenceCurrency = useSelector(referenceCurrencySelector);
  const [choice, setChoice] = useState<string>();
  const { changeSelectedCryptoModalVisible, toggleModal } = useSelectedCryptoModal({ tip: true });
  const currency = choice ?? referenceCurrency;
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
        testID="dropdown-reference-currency"
      />
      <SelectorCryptoModal
        cryptoTicker={referenceCurrency}
        isVisible={changeSelectedCryptoModalVisible}
        setCurrency={setChoice}
        toggleModal={(ticker) => {
          toggleModal();
          const params = ticker ? { currency_selected: ticker } : undefined;
          logEvent(actionEvent('dashboard_reference_currency', params));
        }}
      />
    </>
  );
}
