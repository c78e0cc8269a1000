import { use } from 'react';
import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import { useOfferedCurrencies } from '@/money/currencies/useCurrencies';
import { useDepositCurrency } from '@/money/currencies/useDepositCurrency';
import { CurrencySheet } from './CurrencySheet';
import { DepositCurrencyContext } from './depositCurrencyContext';

/** Delay before the sheet closes, so that the customer sees the new choice. */
const CLOSE_DELAY_MS = 100;

/** Bottom sheet with the currencies into which deposits can be converted. */
export default function DepositCurrencyBottomSheet() {
  const { t } = useCountryTranslation();
  const sheet = use(DepositCurrencyContext);
  const { depositCurrency, updateDepositCurrency } = useDepositCurrency();

  const handleSelect = (currency: string) => {
    const { ownChoice, source } = sheet;
    if (ownChoice) {
      ownChoice.onSelect(currency);
      // Marks the new choice in the open sheet.
      sheet.showDepositCurrencyBottomSheet(source, { ...ownChoice, selected: currency });
    } else {
      updateDepositCurrency({ currency });
    }
    setTimeout(sheet.hideDepositCurrencyBottomSheet, CLOSE_DELAY_MS);
  };

  return (
    <CurrencySheet
      isVisible={sheet.depositCurrencyBottomSheetIsVisible}
      title={t('deposit_currency_bottom_sheet_title')}
      subtitle={t('deposit_currency_bottom_sheet_subtitle')}
      currencies={useOfferedCurrencies(CurrencyActionTypes.DEPOSIT_CONVERSION)}
      selected={sheet.ownChoice?.selected ?? depositCurrency}
      onSelect={handleSelect}
      onClose={sheet.hideDepositCurrencyBottomSheet}
      badges="home"
    />
  );
}
