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
import { refusalKeys } from '@/money/addresses/verification';
import { isNumericAmount } from '@/money/amounts';
import { usePricesLoad, useRate } from '@/money/prices/usePrice';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import { isLightningNetwork } from '@/store/constants/networks';
import { referenceCurrencySelector } from '@/store/selectors';
import { SendCryptoEvents, trackSendView } from '../sendEvents';
import { useSendAddress } from '../useSendAddress';

const LONGEST_MEMO = 450;
/** The most characters that a QR code holds. Invoices get long when they list routes to a private channel. */
const LONGEST_ADDRESS = 4296;

/** Screen for the network and the address that coins are sent to. */
export default function SendCryptoAddress() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { currency } = useRouteParams('SendCryptoAddress');
  const [open, setOpen] = useState<'camera' | 'memo' | 'network'>();
  const [isWarned, setWarned] = useState(false);
  const send = useSendAddress(currency);
  const feeOf = useFeeText(currency);
  const title = `${t('send')} ${currency}`;
  useScreenTitle(title);
  useFocusEffect(useCallback(() => trackSendView(SendCryptoEvents.VIEW_SEND_CURRENCY), []));

  if (!send.networks) return <LoadingOrError state={send.state} retry={send.retry} />;
  const { chosen, isClosed } = send;
  const isLightning = isLightningNetwork(chosen?.network.code);
  const hasMemo = chosen?.network.use_memo ?? false;
  const close = () => setOpen(undefined);
  /** Asks about a missing memo only once: if there is none to add, the next press continues. */
  const handleContinue = () => {
    if (hasMemo && !send.memo.trim() && !isWarned) {
      setWarned(true);
      setOpen('memo');
      return;
    }
    // Doesn't return the promise: the button would stay blocked until an outdated check has ended.
    send.onPressContinue();
  };
  const renderInfoLabel = (text: string, what: 'memo' | 'network') => (
    <Pressable role="button" onPress={() => setOpen(what)} hitSlop={12} style={styles.explained}>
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
          onPressIcon={() => setOpen('camera')}
          inputState={
            send.error
              ? {
                  type: 'Error',
                  text: t(refusalKeys(send.error)),
                }
              : undefined
          }
          onChangeText={send.onChangeAddress}
          textInputProps={{
            value: send.address,
            placeholder: t(isLightning ? 'destiny_address_ln' : 'address'),
            returnKeyType: 'send',
            autoCorrect: false,
            autoFocus: !send.isSheetOpen,
            maxLength: LONGEST_ADDRESS,
            onSubmitEditing: () => send.address && handleContinue(),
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
                maxLength: LONGEST_MEMO,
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
        detailOf={feeOf}
      />
      <InfoSheet
        isVisible={open === 'network'}
        onClose={close}
        title={t('network_transfer_title')}
        text={t('send_crypto_address_network_fee_information')}
      />
      <InfoSheet
        isVisible={open === 'memo'}
        onClose={close}
        title={t('bottom_sheet_memo_title')}
        text={t('bottom_sheet_memo_text')}
      />
      <CodeScanner isVisible={open === 'camera'} onClose={close} onRead={send.onBarCodeRead} />
    </Page>
  );
}

/** Returns a function that writes a network's fee and its value in the reference currency. */
function useFeeText(currency: string) {
  const { t } = useTranslation();
  const { format, amount } = useMoneyFormat();
  const reference = useSelector(referenceCurrencySelector) ?? '';
  usePricesLoad();
  const rate = useRate(currency, reference);
  return ({ fee }: CurrencyNetwork) => {
    const title = t('send_crypto_network_fee');
    if (!isNumericAmount(fee)) return `${title}: ${amount({ amount: undefined, currency })}`;
    const cost = toDecimal(fee);
    if (cost.isZero()) return undefined;
    const text = `${title}: ${format({ value: fee, currency })}`;
    if (!rate || currency === reference) return text;
    return `${text} (${format({ value: cost.times(rate.sell_rate).toFixed(), currency: reference })})`;
  };
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space12V, paddingBottom: Spacing.space24V },
  explained: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  shrinks: { flexShrink: 1 },
  heading: { marginTop: Spacing.space12V },
});
