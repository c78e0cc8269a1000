import { useFocusEffect } from '@react-navigation/native';
import { toDecimal } from '@zelto/core-library';
import { Alert, Input, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { useRouteParams } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { CodeScanner } from '@/components/codes/CodeScanner';
import { InfoSheet } from '@/components/InfoSheet';
import { LoadingOrError } from '@/components/LoadingOrError';
import { NetworkCard } from '@/components/networks/NetworkCard';
import { NetworkSheet } from '@/components/networks/NetworkSheet';
import { Page } from '@/components/Page';
import type { CurrencyNetwork } from '@/money/addresses/networks';
import { getRefusalKeys } from '@/money/addresses/verification';
import { getFeeState } from '@/money/fees';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { isLightningNetwork } from '@/store/constants/networks';
import { referenceCurrencySelector } from '@/store/selectors';
import { SendCryptoEvents, trackSendView } from '../sendEvents';
import { useSendAddress } from '../useSendAddress';

const MAX_MEMO_LENGTH = 450;
/** As many characters as a QR code holds. Invoices get long when they list routes to a private channel. */
const MAX_ADDRESS_LENGTH = 4296;

/** Screen for the network and the address that coins are sent to. */
export default function SendCryptoAddress() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { currency } = useRouteParams('SendCryptoAddress');
  const [openOverlay, setOpenOverlay] = useState<'camera' | 'memo' | 'network'>();
  const [hasSeenMemoHelp, setSeenMemoHelp] = useState(false);
  const send = useSendAddress(currency);
  const formatNetworkFee = useNetworkFeeFormat(currency);
  useScreenTitle(`${t('send')} ${currency}`);
  useFocusEffect(useCallback(() => trackSendView(SendCryptoEvents.VIEW_SEND_CURRENCY), []));

  if (!send.networks) return <LoadingOrError state={send.state} retry={send.retry} />;
  const { chosen, isClosed } = send;
  const isLightning = isLightningNetwork(chosen?.network.code);
  const hasMemo = chosen?.network.use_memo ?? false;

  const closeOverlay = () => setOpenOverlay(undefined);
  const handleContinue = () => {
    const isMemoMissing = hasMemo && !send.memo.trim();
    // Not every receiver has a memo, so after the help was shown once, the next press continues without one.
    if (isMemoMissing && !hasSeenMemoHelp) {
      setSeenMemoHelp(true);
      setOpenOverlay('memo');
      return;
    }
    // Doesn't return the promise: the button would stay blocked until an outdated check has ended.
    send.onPressContinue();
  };
  const renderInfoLabel = (text: string, sheet: 'memo' | 'network') => (
    <Pressable role="button" onPress={() => setOpenOverlay(sheet)} hitSlop={12} style={styles.explained}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.shrinks}>
        {text}
      </TextView>
      <NorvelaSvg name="Info" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
    </Pressable>
  );

  return (
    <Page>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {renderInfoLabel(t('network_transfer_title'), 'network')}
        <NetworkCard network={chosen} direction="send" onPress={send.onChangeNetWork} />
        {isClosed && (
          <Alert
            alertType="Info"
            titleText={t('send_crypto_network_partial_disabled_alert')}
            numberOfLinesForTitle={3}
            hideClose
            widthAlert="100%"
          />
        )}
        <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" style={styles.heading}>
          {t(hasMemo ? 'enter_address_and_memo_text' : 'enter_address')}
        </TextView>
        {isLightning && (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('enter_invoce_subtitle')}
          </TextView>
        )}
        <Input
          testID="input-send-address"
          accessibilityLabel={t('address')}
          icon="QR"
          iconColor="primary"
          iconSize={24}
          onPressIcon={() => setOpenOverlay('camera')}
          inputState={send.error ? { type: 'Error', text: t(getRefusalKeys(send.error)) } : undefined}
          onChangeText={send.onChangeAddress}
          textInputProps={{
            value: send.address,
            placeholder: t(isLightning ? 'destiny_address_ln' : 'address'),
            returnKeyType: 'send',
            autoCorrect: false,
            autoFocus: !send.isSheetOpen,
            maxLength: MAX_ADDRESS_LENGTH,
            onSubmitEditing: () => {
              if (send.address) handleContinue();
            },
          }}
        />
        {hasMemo && (
          <>
            <Input
              testID="input-send-memo"
              accessibilityLabel={t('Memo')}
              checkPass={false}
              onChangeText={send.setMemo}
              textInputProps={{
                value: send.memo,
                placeholder: t('Memo'),
                autoCorrect: false,
                maxLength: MAX_MEMO_LENGTH,
              }}
            />
            {renderInfoLabel(t('validate_memo_required_text'), 'memo')}
          </>
        )}
      </ScrollView>
      <NorvelaButton
        testID="btn-send-address-continue"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('continue')}
        loading={send.isValidatingAddress}
        disabled={!send.address || isClosed}
        onPress={handleContinue}
      />
      <NetworkSheet
        isVisible={send.isSheetOpen}
        networks={send.networks}
        selected={chosen?.network.code}
        direction="send"
        onSelect={send.setSelectedNetworkCode}
        onClose={send.closeSheet}
        detailOf={formatNetworkFee}
      />
      <InfoSheet
        isVisible={openOverlay === 'network'}
        onClose={closeOverlay}
        title={t('network_transfer_title')}
        text={t('send_crypto_address_network_fee_information')}
      />
      <InfoSheet
        isVisible={openOverlay === 'memo'}
        onClose={closeOverlay}
        title={t('bottom_sheet_memo_title')}
        text={t('bottom_sheet_memo_text')}
      />
      <CodeScanner isVisible={openOverlay === 'camera'} onClose={closeOverlay} onRead={send.onBarCodeRead} />
    </Page>
  );
}

/** Returns a function that formats a network's fee and its value in the reference currency. */
function useNetworkFeeFormat(currency: string) {
  const { t } = useTranslation();
  const { format, amount } = useMoneyFormat();
  const referenceCurrency = useSelector(referenceCurrencySelector) ?? '';
  usePricesLoad();
  const rate = useRate(currency, referenceCurrency);

  return ({ fee }: CurrencyNetwork) => {
    const label = t('send_crypto_network_fee');
    const state = getFeeState(fee);
    const hasWorth = state === 'charged' && rate && currency !== referenceCurrency;
    const worth = hasWorth ? toDecimal(fee).times(rate.sell_rate).toFixed() : undefined;
    const worthText = worth ? ` (${format({ value: worth, currency: referenceCurrency })})` : '';
    const texts = {
      charged: `${label}: ${format({ value: fee, currency })}${worthText}`,
      none: undefined,
      unknown: `${label}: ${amount({ amount: undefined, currency })}`,
    };
    return texts[state];
  };
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space12V, paddingBottom: Spacing.space24V },
  explained: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
  heading: { marginTop: Spacing.space12V },
});
