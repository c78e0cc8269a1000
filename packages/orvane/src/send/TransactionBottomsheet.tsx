import { BottomSheet, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { isZurChain } from '../core/constants';
import { NetworkIcon } from '../networks/NetworkIcon';
import { CustomFeeError } from '../transactions/CustomFeeError';
import { FeeUnavailable } from '../transactions/FeeUnavailable';
import { PRIORITY_KEYS } from '../transactions/priorities';
import { cleanName, formatAllDigits, formatMoney } from '../ui/formats';
import { LabelledValue } from '../ui/LabelledValue';
import { TokenLogo } from '../ui/RemoteImage';
import { Destination } from './Destination';
import type { useSendTransaction } from './useSendTransaction';

/** Bottom sheet on which the customer confirms a transfer. It shows exactly what will be signed. */
export function TransactionBottomsheet(send: ReturnType<typeof useSendTransaction>) {
  const { t } = useTranslation();
  const { trxInfo, token, selectedChain } = send;
  const title = t('orvane_mobile_send_confirm');
  const coins = trxInfo && formatAllDigits(trxInfo.amount, cleanName(token.symbol));
  // "0.00 USD" above the coins would look as if nothing were sent.
  const usd = trxInfo?.usd && Number(trxInfo.usd) > 0 ? formatMoney(trxInfo.usd, 'USD') : undefined;
  return (
    <BottomSheet
      show={trxInfo !== undefined}
      onClose={send.handleOnCloseTransactionBottomsheet}
      aria-label={title}
      testID="transaction-bottomsheet"
    >
      {trxInfo && (
        <View style={styles.content}>
          {/* A screen reader starts at the first heading, so this one stands before the amount. */}
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" isHeading>
            {title}
          </TextView>
          <View style={styles.total}>
            <TokenLogo uri={token.logo.url} symbol={token.symbol} size={32} />
            <View style={styles.grows}>
              <TextView
                fontSize="HeadlineL"
                fontType="Bold"
                textAlign="Left"
                nativeProps={{ numberOfLines: 1, adjustsFontSizeToFit: true }}
              >
                {usd ?? coins}
              </TextView>
              {usd && (
                <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
                  {coins}
                </TextView>
              )}
            </View>
          </View>
          <TextView fontType="Bold" textAlign="Left" isHeading>
            {t('orvane_mobile_receive_details')}
          </TextView>
          <Destination {...send} />
          <LabelledValue text={t('network_fee')} value={trxInfo.fee.crypto} worth={trxInfo.fee.usd} />
          {!isZurChain(selectedChain.id) && (
            <LabelledValue text={t('orvane_mobile_wc_priority')} value={t(PRIORITY_KEYS[trxInfo.priority])} />
          )}
          <LabelledValue
            text={t('orvane_mobile_trx_network')}
            icon={<NetworkIcon network={selectedChain} size={20} />}
            value={selectedChain.name}
          />
          {send.failure && <FeeUnavailable {...send.failure} />}
          {trxInfo.priority === '4' && <CustomFeeError estimate={send.estimate} />}
          {send.error && (
            <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
              {send.error}
            </TextView>
          )}
          <NorvelaButton
            buttonType="SEMANTIC_CONFIRMATION"
            testID="send-trx-button"
            text={t('confirm')}
            disabled={!send.canContinue}
            terms={[trxInfo.units, trxInfo.fee.wei]}
            onPress={send.handleSendTrx}
          />
        </View>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingBottom: Spacing.space16V },
  total: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  grows: { flex: 1 },
});
