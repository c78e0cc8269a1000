import { type Dispatch, type SetStateAction, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { setData } from '@/api/actions/opsActions';
import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { showToast } from '@/app/shared/toast';
import { changeReferenceCurrency } from '@/money/currencies/referenceCurrency';
import { useOfferedCurrencies } from '@/money/currencies/useCurrencies';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { currenciesSelector } from '@/store/selectors';
import { useAppDispatch } from '@/store/useAppDispatch';
import { CurrencySheet } from './CurrencySheet';

interface SelectorCryptoModalProps {
  /** The selected currency. */
  cryptoTicker?: string;
  isVisible: boolean;
  /**
   * Receives the chosen currency at once, and undefined when the back end has saved or refused it. From then
   * on, the account's currency is shown.
   */
  setCurrency: Dispatch<SetStateAction<string | undefined>>;
  /** Closes the sheet. Receives the chosen ticker, or undefined if the customer dismissed the sheet. */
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
  const dispatch = useAppDispatch();
  const currencies = useSelector(currenciesSelector);
  const loadState = useResources(resources.currencies);

  /** Sets the currency of the operation in progress. */
  const setOperationCurrency = (ticker: string) => {
    const currency = currencies?.find((entry) => entry.ticker === ticker);
    if (currency) dispatch(setData({ ticker, name: currency.name }));
  };
  const selectReferenceCurrency = async (ticker: string) => {
    setCurrency(ticker);
    setOperationCurrency(ticker);
    const savedCurrency = await dispatch(changeReferenceCurrency(ticker));
    // Clears only this choice, since the customer may have chosen another currency in the meantime.
    setCurrency((currentChoice) => (currentChoice === ticker ? undefined : currentChoice));
    if (savedCurrency && savedCurrency !== ticker) showToast(t('reference_currency_not_changed'));
  };

  // Sets the currency of the operation only. Saving it in the account too could undo a newer choice from
  // another device.
  const setInitialCurrency = useEffectEvent(() => {
    if (cryptoTicker) setOperationCurrency(cryptoTicker);
  });
  useEffect(() => setInitialCurrency(), []);

  return (
    <CurrencySheet
      isVisible={isVisible}
      title={t('equivalent_currency')}
      subtitle={t('home_bottomsheet_reference_currency_subtitle')}
      emptyText={t('wallet_withdraw_empty_cvu_selected')}
      loadState={loadState}
      currencies={useOfferedCurrencies(CurrencyActionTypes.REFERENCE)}
      selected={cryptoTicker}
      onSelect={(ticker) => {
        selectReferenceCurrency(ticker);
        toggleModal(ticker);
      }}
      onClose={() => toggleModal()}
    />
  );
}
