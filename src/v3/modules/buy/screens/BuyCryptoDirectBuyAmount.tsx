import { CheckBox, Loader, NorvelaButton, NorvelaModal, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { AmountEntry } from '@/components/amount/AmountEntry';
import { Page } from '@/components/Page';
import { QuotationInfo } from '../components/QuotationInfo';
import { useBuyCryptoDirectBuyAmount } from '../useDirectBuy';

/** How much money goes through a payment service into a coin. */
export default function BuyCryptoDirectBuyAmount() {
  const { t } = useTranslation();
  const purchase = useBuyCryptoDirectBuyAmount();
  const { currency, rate, error, errorText } = purchase;
  return (
    <Page>
      <TextView fontSize="SubheadlineL" fontType="Bold" nativeProps={{ role: 'heading' }}>
        {t('cashIn_deposit_amount_input')}
      </TextView>
      <AmountEntry
        cryptoTicker={currency}
        conversionRate={rate}
        toggleVisible={false}
        onValueChange={(_numbers, { money = '0' }) => purchase.setAmount(money)}
      >
        <QuotationInfo currency={currency} />
        {errorText ? (
          <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
            {errorText}
          </TextView>
        ) : null}
      </AmountEntry>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        disabled={error}
        onPress={purchase.next}
      />
      <ModalTransfer isVisible={purchase.isAsking} onPress={purchase.buy} onClose={purchase.stopAsking} />
      {purchase.isCreating && <Loader />}
    </Page>
  );
}

interface ModalTransferProps {
  isVisible: boolean;
  onPress: () => void;
  onClose: () => void;
}

/** The money must come from an account in the customer's own name. */
function ModalTransfer({ isVisible, onPress, onClose }: ModalTransferProps) {
  const { t } = useTranslation();
  const [isTicked, setTicked] = useState(false);
  return (
    <NorvelaModal
      type="News"
      show={isVisible}
      onClose={onClose}
      iconClose
      iconProps={{ iconName: 'IllustrationWarning' }}
      title={t('buy_crypto_direct_buy_amount_modal_title')}
      subtitle={t('buy_crypto_direct_buy_amount_modal_subtitle')}
      buttonProps={{ text: t('deposit_button_understand'), disabled: !isTicked, buttonOnPress: onPress }}
    >
      <View style={styles.line}>
        <CheckBox
          type="Large"
          defaultValue={isTicked}
          onPress={setTicked}
          aria-label={t('understand_these_conditions')}
        />
        <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
          {t('understand_these_conditions')}
        </TextView>
      </View>
    </NorvelaModal>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 24 },
  text: { flexShrink: 1 },
});
