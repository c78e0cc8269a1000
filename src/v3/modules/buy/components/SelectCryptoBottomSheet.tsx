import { useTranslation } from 'react-i18next';
import { CurrencySheet } from '@/components/currencies/CurrencySheet';
import { PriceDetail } from '@/components/currencies/PriceDetail';
import { useTradedList } from '@/money/currencies/useCurrencies';

interface SelectCryptoBottomSheetProps {
  isVisible: boolean;
  onClose: () => void;
  selectedCurrency: string;
  onSelectCurrency: (ticker: string) => void;
}

/** Bottom sheet on which the customer chooses the coin to buy. It shows the price of each coin. */
export function SelectCryptoBottomSheet({
  isVisible,
  onClose,
  selectedCurrency,
  onSelectCurrency,
}: SelectCryptoBottomSheetProps) {
  const { t } = useTranslation();
  const { currencies, ...loadState } = useTradedList({ action: 'BUY' });

  const handleSelect = (ticker: string) => {
    onSelectCurrency(ticker);
    onClose();
  };

  return (
    <CurrencySheet
      isVisible={isVisible}
      title={t('buy_crypto_choose_the_money')}
      emptyText={t('buy_select_crypto_list_empty_title')}
      loadState={loadState}
      currencies={currencies}
      selected={selectedCurrency}
      onSelect={handleSelect}
      onClose={onClose}
      badges="buy"
      renderDetail={(ticker) => <PriceDetail ticker={ticker} label={t('purchase_price')} side="buy_rate" />}
    />
  );
}
