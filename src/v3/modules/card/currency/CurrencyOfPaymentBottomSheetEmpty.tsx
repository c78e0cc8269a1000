import { NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { CARD_CREDIT } from '@/money/card/cardData';
import { accountCurrencySelector } from '@/store/selectors';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';

/** Route of the screen on which a currency can be bought. */
const DETAIL = 'CryptoDetail';

interface CurrencyOfPaymentBottomSheetEmptyProps {
  /** The currency whose balance is empty. */
  selectedCurrency: string;
  handleDismiss: () => void;
}

/** Content of the bottom sheet that appears when the customer selects an empty balance for the card. */
export function CurrencyOfPaymentBottomSheetEmpty({
  selectedCurrency,
  handleDismiss,
}: CurrencyOfPaymentBottomSheetEmptyProps) {
  const { t } = useTranslation();
  // The card's own credit can't be bought.
  const canBuy = isScreenAvailable(DETAIL) && selectedCurrency !== CARD_CREDIT;
  const localCurrency = useSelector(accountCurrencySelector);

  const handleBuy = () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_CURRENCY_NO_BALANCE_BUY, {
      crypto_currency: selectedCurrency,
    });
    handleDismiss();
    openRoute({ name: DETAIL, params: { currency: selectedCurrency } });
  };

  return (
    <View style={styles.content}>
      <NorvelaSvg name="IllustrationEmptyStateFunds" width={160} height={160} />
      {canBuy && (
        <TextView fontSize="BodyM" textColor="neutralLight">
          {t('products_section_zelto_card_change_currency_modal_subtitle')}
        </TextView>
      )}
      <View style={styles.buttons}>
        {canBuy && (
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            testID="products-section-zelto-card-change-currency-modal-primary-button"
            text={
              selectedCurrency === localCurrency
                ? t('products_section_zelto_card_change_currency_modal_local_currency', { localCurrency })
                : t('investment_buy', { crypto: selectedCurrency })
            }
            onPress={handleBuy}
          />
        )}
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          testID="products-section-zelto-card-change-currency-modal-secondary-button"
          text={t('products_section_zelto_card_change_currency_modal_secondary_button')}
          onPress={handleDismiss}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: Spacing.space8V },
  buttons: { width: '100%', gap: Spacing.space8V, marginTop: Spacing.space16V },
});
