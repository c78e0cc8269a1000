import { Currency } from '@zelto/core-library';
import { BottomSheet, Loader, NorvelaButton, NorvelaTag, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { Exact, isAmount } from '../core/amounts';
import { exchangeCodeOf } from '../core/exchangeReads';
import { host } from '../host';
import { useWalletParams } from '../navigation/walletNavigation';
import { NetworkIcon } from '../networks/NetworkIcon';
import { useNetworkTitle } from '../networks/useNetworkTitle';
import { AmountRow } from '../ui/AmountRow';
import { ExplanationSheet } from '../ui/ExplanationSheet';
import { formatMoney, formatNumber, generateEllipsis } from '../ui/formats';
import { LabelledValue } from '../ui/LabelledValue';
import { TokenLogo } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { maxTransferAmount, toCoinAmount, toFiatAmount } from './cashInModel';
import { useCashIn } from './useCashIn';
import { useReceivableTokens } from './useReceivableTokens';

/** Screen on which the customer types how much of an exchange balance to send to the wallet. */
export default function ReceiveTokens() {
  const { t } = useTranslation();
  const titleOf = useNetworkTitle();
  const { token: selected, network } = useWalletParams('ReceiveTokens');
  const { tokens, isClosedFor, isLoading, areFresh, fetchFees, isError, retry } = useReceivableTokens(
    network,
    true,
  );
  /**
   * Undefined until the balances are loaded, and when the coin can't be sent: its balance doesn't exceed the
   * fee, or the exchange has closed the network for it.
   */
  const held = tokens?.find(({ currency }) => currency === selected.currency);
  const token = held ?? selected;
  const { address } = useGetAccount();
  const { currency: money = '' } = host.useCustomer();
  const formatFee = host.useTransferFee();
  const { isPending, cashIn } = useCashIn();
  const [typed, setTyped] = useState('');
  /**
   * The balance at the moment "max" was pressed. If the fee changes, the amount is still adjusted, but coins
   * that arrive later aren't added to it.
   */
  const [balanceAtMax, setBalanceAtMax] = useState<string>();
  const [isFiat, setFiat] = useState(false);
  const [isReviewing, setReviewing] = useState(false);
  const [isExplanationOpen, setExplanationOpen] = useState(false);

  const { currency, price, fee } = token;
  const most = held ? maxTransferAmount(held) : '0';
  const isMax = balanceAtMax !== undefined;
  const all =
    held && isMax
      ? maxTransferAmount({ ...held, totalBalance: Exact.min(held.totalBalance, balanceAtMax).toFixed() })
      : '0';
  const value = isMax ? (isFiat && toFiatAmount(all, price, money)) || all : typed;
  // "Max" sends the exact number of coins. Converting the rounded amount of money back would leave a small
  // rest.
  const coins = isMax ? all : toCoinAmount({ value, isFiat, token });
  const inCoins = (amount: string) => formatNumber(amount, { code: currency });
  const inMoney = (amount: string) => {
    const worth = toFiatAmount(amount, price, money);
    return worth && formatMoney(worth, money);
  };
  const isTooMuch = tokens !== undefined && (!held || new Exact(coins).gt(most));
  const canSend = held !== undefined && isAmount(coins) && !isTooMuch && address !== undefined;
  const recipient = `${t('orvane')} (${generateEllipsis({ text: address, to: 4, from: 4 })})`;

  const changeAmount = (text: string) => {
    setTyped(text);
    setBalanceAtMax(undefined);
  };
  const send = () => {
    setReviewing(false);
    return cashIn(
      {
        secondFactor: 'asked',
        body: {
          address_to: address,
          currency,
          network_fee: fee,
          amount: coins,
          gateway: 'crypto',
          gateway_data: { network: exchangeCodeOf(network) },
          txn_type: 'SEND',
        },
      },
      { agreed: [fee], fetchFresh: () => fetchFees(currency) },
      {
        subtitle: t('orvane_mobile_cashin_success_subtitle', {
          amount: host.formatAmountWithCode(coins),
          currency,
        }),
      },
    );
  };
  const recipientRow = <LabelledValue text={t('for')} value={recipient} />;
  const feeRow = (
    <LabelledValue
      {...formatFee({ fee, currency, worth: inMoney(fee) })}
      icon={<TokenLogo uri={token.image} symbol={currency} size={20} />}
      onHelp={isReviewing ? undefined : () => setExplanationOpen(true)}
    />
  );

  return (
    <Screen
      footer={
        <NorvelaButton
          testID="continue-receive-token-button"
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('continue')}
          disabled={!canSend}
          loading={isPending}
          onPress={() => setReviewing(true)}
        />
      }
    >
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_receive_token_title', { token: token.name, chainName: titleOf(network) })}
      </TextView>
      <View style={styles.balance}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.grows}>
          {[`${t('balance')}: ${inCoins(held?.totalBalance ?? '')}`, held && inMoney(held.totalBalance)]
            .filter(Boolean)
            .join(' ≈ ')}
        </TextView>
        {price && (
          <NorvelaTag
            text={isFiat ? money : currency}
            status={isFiat}
            disabled={isPending}
            testID="receive-token-unit"
            onPress={() => {
              setFiat(!isFiat);
              changeAmount('');
            }}
          />
        )}
      </View>
      <AmountRow
        testID="receive-token-amount"
        label={t('orvane_mobile_receive_tokens')}
        value={value}
        onChange={changeAmount}
        decimals={Currency.getPrecision(isFiat ? money : currency)}
        unit={isFiat ? money : currency}
        isDisabled={isPending}
        icon={<TokenLogo uri={token.image} symbol={currency} size={24} />}
        action={
          <View>
            <NorvelaButton
              testID="receive-token-max"
              buttonType="TEXT_LINK"
              buttonSize="SMALL"
              text={t('max').toUpperCase()}
              disabled={isPending}
              onPress={() => setBalanceAtMax(token.totalBalance)}
            />
          </View>
        }
      />
      {!tokens && !isLoading && <host.LoadError onRetry={retry} />}
      {isTooMuch && (
        <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
          {isClosedFor(currency)
            ? t('zeltotrade_delisting_network_suspended_belongs_to_currency_description', {
                networkName: titleOf(network),
                currencyName: token.name,
              })
            : t('orvane_mobile_cashin_error_insufficient_amount')}
        </TextView>
      )}
      {recipientRow}
      {feeRow}
      <BottomSheet
        show={isReviewing}
        onClose={() => setReviewing(false)}
        aria-label={t('orvane_mobile_cash_in_fiat_confirm_transaction_deposit')}
        testID="transaction-bottomsheet"
      >
        <View style={styles.sheet}>
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" isHeading>
            {t('orvane_mobile_cash_in_fiat_confirm_transaction_deposit')}
          </TextView>
          <View style={styles.balance}>
            <TokenLogo uri={token.image} symbol={currency} size={32} />
            <View style={styles.grows}>
              <TextView fontSize="HeadlineL" fontType="Bold" textAlign="Left">
                {inCoins(coins)}
              </TextView>
              <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
                {inMoney(coins) ?? ''}
              </TextView>
            </View>
          </View>
          <LabelledValue
            text={t('orvane_mobile_native_balance_confirm_transaction_subtitle')}
            icon={<NetworkIcon network={network} size={20} />}
            value={titleOf(network)}
          />
          {recipientRow}
          {feeRow}
          {isError && <host.LoadError onRetry={retry} />}
          <NorvelaButton
            buttonType="SEMANTIC_CONFIRMATION"
            testID="send-trx-button"
            text={t('confirm')}
            disabled={!canSend || !areFresh}
            terms={[coins, fee]}
            onPress={send}
          />
        </View>
      </BottomSheet>
      <ExplanationSheet
        testID="commission-fees-bottomsheet"
        isOpen={isExplanationOpen}
        onClose={() => setExplanationOpen(false)}
        title={t('orvane_mobile_zelto_fees_title')}
        text={t('orvane_mobile_zelto_fees_subtitle')}
      />
      {isPending && <Loader />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  balance: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  grows: { flex: 1 },
  sheet: { gap: Spacing.space16V, paddingBottom: Spacing.space16V },
});
