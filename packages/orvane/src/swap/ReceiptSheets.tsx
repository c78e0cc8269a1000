import { BottomSheet, NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { OrvaneNetwork } from '../core/networks';
import { walletNavigation } from '../navigation/walletNavigation';
import { NetworkIcon } from '../networks/NetworkIcon';
import { cleanName, generateEllipsis, getLocaleDate } from '../ui/formats';
import { WalletIcon } from '../ui/icons';
import { LabelledValue } from '../ui/LabelledValue';
import { TokenLogo } from '../ui/RemoteImage';
import type { SwapTrxDetails } from './usePlaceSwap';

const truncate = (text: string) => generateEllipsis({ text, to: 6, from: 6 });

interface ReceiptSheetsProps {
  receipt?: SwapTrxDetails;
  network: OrvaneNetwork;
}

/** The two bottom sheets after a swap was ordered. Closing either opens the home screen. */
export function ReceiptSheets({ receipt, network }: ReceiptSheetsProps) {
  const { t, i18n } = useTranslation();
  const [isDetailsOpen, setDetailsOpen] = useState(false);
  const { goHome } = walletNavigation;
  return (
    <>
      <BottomSheet
        show={receipt !== undefined && !isDetailsOpen}
        onClose={goHome}
        aria-label={t('orvane_mobile_ordered_swap_title')}
        testID="swap-success"
      >
        <View style={styles.success}>
          <NorvelaSvg name="IllustrationSuccess" width={140} height={140} />
          <TextView fontSize="HeadelineM" fontType="Bold" isHeading>
            {t('orvane_mobile_ordered_swap_title')}
          </TextView>
          <TextView fontSize="BodyM">
            {t('orvane_mobile_ordered_swap_subtitle', {
              fromToken: receipt?.from.symbol,
              toToken: receipt?.to.symbol,
            })}
          </TextView>
          <NorvelaButton
            testID="swap-go-home"
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('orvane_mobile_go_back')}
            onPress={goHome}
          />
          <NorvelaButton
            testID="swap-see-detail"
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('orvane_mobile_see_detail')}
            onPress={() => setDetailsOpen(true)}
          />
        </View>
      </BottomSheet>
      <BottomSheet
        show={receipt !== undefined && isDetailsOpen}
        onClose={goHome}
        title={t('orvane_mobile_ordered_swap_title')}
        testID="swap-details"
      >
        {receipt && (
          <View style={styles.details}>
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {getLocaleDate(receipt.date, i18n.language)}
            </TextView>
            <LabelledValue text={t('orvane_mobile_from_you')} value={truncate(receipt.fromAddress)} />
            <LabelledValue text={t('orvane_mobile_for_contract')} value={truncate(receipt.toAddress)} />
            <TokenAmount title={t('orvane_mobile_native_swap_receive')} {...receipt.to} />
            <TokenAmount title={t('orvane_mobile_native_swap_pay')} {...receipt.from} />
            <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" isHeading>
              {t('orvane_mobile_details')}
            </TextView>
            <LabelledValue
              text={t('orvane_mobile_blockchain')}
              icon={<NetworkIcon network={network} size={16} />}
              value={network.name}
            />
            <LabelledValue text={t('tx_hash')} value={truncate(receipt.trxHash)} />
            <LabelledValue text="App" value="1inch" />
            <LabelledValue
              text={t('orvane_mobile_swap_provider_commission')}
              icon={<WalletIcon name="Gas" size={16} />}
              value={receipt.gasFee}
            />
          </View>
        )}
      </BottomSheet>
    </>
  );
}

function TokenAmount({ title, symbol, name, icon, amount }: SwapTrxDetails['from'] & { title: string }) {
  return (
    <View style={styles.part}>
      <TokenLogo uri={icon} symbol={symbol} size={32} />
      <View style={styles.grows}>
        <LabelledValue text={title} value={amount} worth={cleanName(name)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  success: { alignItems: 'center', gap: Spacing.space12V, paddingBottom: Spacing.space16V },
  details: { gap: Spacing.space12V, paddingBottom: Spacing.space24V },
  part: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  grows: { flex: 1 },
});
