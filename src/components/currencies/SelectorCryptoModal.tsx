import { type Dispatch, type SetStateAction, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { showToast } from '@/app/shared/toast';
import { chooseReferenceCurrency } from '@/money/currencies/referenceCurrency';
import { useOfferedCurrencies } from '@/money/currencies/useCurrencies';
import { readings } from '@/money/readings/readings';
import { useReadings } from '@/money/readings/useReadings';
import { currenciesSelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { CurrencySheet } from './CurrencySheet';

interface SelectorCryptoModalProps {
  /** The selected currency. Undefined until the account is loaded. */
  cryptoTicker?: string;
  isVisible: boolean;
  /**
   * Receives the chosen currency at once, and undefined when it was saved or refused: from then on the
   * account's currency applies.
   */
  setCurrency: Dispatch<SetStateAction<string | undefined>>;
  /** Closes the sheet: with the chosen ticker, or without one when it was dismissed. */
  toggleModal: (ticker?: string) => void;
}

/** Bottom sheet in which the customer chooses the currency of the totals. */
export function SelectorCryptoModal({
  cryptoTicker,
  isVisible,
  setCurrency,
  toggleModal,
}: SelectorCryptoModalProps) {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const currencies = useSelector(currenciesSelector);
  const reading = useReadings(readings.currencies);

  /** Sets the currency of the operation in progress. */
  const tellOperation = (ticker: string) => {
    const currency = currencies?.find((entry) => entry.ticker === ticker);
    if (currency) dispatch(setData({ ticker, name: currency.name }));
  };
  const choose = async (ticker: string) => {
    setCurrency(ticker);
    tellOperation(ticker);
    const held = await dispatch(chooseReferenceCurrency(ticker));
    // The customer may have chosen another currency in the meantime, here or elsewhere.
    setCurrency((latest) => (latest === ticker ? undefined : latest));
    if (held && held !== ticker) showToast(t('reference_currency_not_changed'));
  };

  // The currency isn't saved in the account here: another device may have changed it in the meantime.
  const begin = useEffectEvent(() => {
    if (cryptoTicker) tellOperation(cryptoTicker);
  });
  useEffect(() => begin(), []);

  return (
    <CurrencySheet
      isVisible={isVisible}
      title={t('equivalent_currency')}
      subtitle={t('home_bottomsheet_reference_currency_subtitle')}
      emptyText={t('wallet_withdraw_empty_cvu_selected')}
      reading={reading}
      currencies={useOfferedCurrencies(CurrencyActionTypes.REFERENCE)}
      selected={cryptoTicker}
      onSelect={(ticker) => {
        choose(ticker);
        toggleModal(ticker);
      }}
      onClose={() => toggleModal()}
    />
  );
}
