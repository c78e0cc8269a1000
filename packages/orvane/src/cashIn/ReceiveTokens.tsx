import { Currency } from '@zelto/core-library';
import { BottomSheet, NorvelaButton, NorvelaTag, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { Exact, isPositiveAmount } from '../core/amounts';
import { getExchangeNetworkCode } from '../core/exchangeReads';
import { host } from '../host';
import { useScreenTitle } from '../navigation/useScreenTitle';
import { useWalletParams } from '../navigation/walletNavigation';
import { NetworkIcon } from '../networks/NetworkIcon';
import { AmountRow } from '../ui/AmountRow';
import { ExplanationSheet } from '../ui/ExplanationSheet';
import { formatMoney, formatNumber, generateEllipsis } from '../ui/formats';
import { LabelledValue } from '../ui/LabelledValue';
import { TokenLogo } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { SendingPage } from '../ui/SendingPage';
import { getMaxTransferAmount, type ReceivableToken, toCoinAmount, toFiatAmount } from './cashInModel';
import { useCashIn } from './useCashIn';
import { useReceivableTokens } from './useReceivableTokens';

/**
 * Returns the highest amount that can be sent of the balance at the moment "max" was pressed. If the fee has
 * changed since, the amount is adjusted, but coins that have arrived since aren't added to it.
 */
function getMaxOfEarlierBalance(token: ReceivableToken, balanceAtMax: string): string {
  const totalBalance = Exact.min(token.totalBalance, balanceAtMax).toFixed();
  return getMaxTransferAmount({ ...token, totalBalance });
}

/** Screen on which the customer types how much of an exchange balance to send to the wallet. */
export default function ReceiveTokens() {
  const { t } = useTranslation();
  const { token: selectedToken, network } = useWalletParams('ReceiveTokens');
  const { tokens, isUnavailable, isLoading, areFresh, fetchFees, isError, retry } = useReceivableTokens(
    network,
    { isLive: true },
  );
  const { address } = useGetAccount();
  const fiatCurrency = host.useCustomer().currency ?? '';
  const formatFee = host.useTransferFee();
  const [typedAmount, setTypedAmount] = useState('');
  /** The balance at the moment "max" was pressed. Undefined once the customer types an amount. */
  const [balanceAtMax, setBalanceAtMax] = useState<string>();
  /** Whether the amount is in the customer's currency instead of coins. */
  const [isFiat, setIsFiat] = useState(false);
  const [isReviewOpen, setIsReviewOpen] = useState(false);
  const [isExplanationOpen, setIsExplanationOpen] = useState(false);

  /**
   * Undefined until the balances are loaded, and when the coin can't be sent: its balance doesn't exceed the
   * fee, or the exchange has closed the network for it.
   */
  const sendableToken = tokens?.find(({ currency }) => currency === selectedToken.currency);
  const token = sendableToken ?? selectedToken;
  const { currency, price, fee } = token;
  useScreenTitle(t('orvane_mobile_receive_token_title', { token: token.name, chainName: network.name }));
  const networkCode = getExchangeNetworkCode(network);
  const { isPending, cashIn } = useCashIn({
    // A change of the fee is only announced in the review, because the customer confirms nothing before.
    value: sendableToken && isReviewOpen ? [fee] : undefined,
    fetchFresh: () => fetchFees(currency),
  });

  const isMax = balanceAtMax !== undefined;
  const maxCoins = sendableToken && isMax ? getMaxOfEarlierBalance(sendableToken, balanceAtMax) : '0';
  const maxInFiat = isFiat ? toFiatAmount(maxCoins, price, fiatCurrency) : undefined;
  const fieldAmount = isMax ? maxInFiat || maxCoins : typedAmount;
  // "Max" sends the exact number of coins. Converting the rounded amount of money back would leave a small
  // remainder.
  const coinsToSend = isMax ? maxCoins : toCoinAmount({ value: typedAmount, isFiat, token });

  // Whether the amount is high enough, and the balance also covers the fee, is left to the exchange.
  const isTooMuch =
    tokens !== undefined && (!sendableToken || new Exact(coinsToSend).gt(sendableToken.totalBalance));
  // Without a price, typed money would become a transfer of 0 coins.
  const isConvertible = !isFiat || token.price !== undefined;
  // "Max" is below 0 if the fee has risen above the balance at that moment, and coins have arrived since.
  const hasAmount = isMax ? isPositiveAmount(maxCoins) : /\d/.test(typedAmount) && isConvertible;
  const canSend = sendableToken !== undefined && hasAmount && !isTooMuch && address !== undefined;

  const formatCoins = (coins: string) => formatNumber(coins, { code: currency });
  const formatFiatValue = (coins: string) => {
    const fiatAmount = toFiatAmount(coins, price, fiatCurrency);
    return fiatAmount && formatMoney(fiatAmount, fiatCurrency);
  };
  const balanceInCoins = formatCoins(sendableToken?.totalBalance ?? '');
  const balanceInFiat = sendableToken && formatFiatValue(sendableToken.totalBalance);
  const balances = isFiat ? [balanceInFiat, balanceInCoins] : [balanceInCoins, balanceInFiat];
  const [balance, worth] = balances.filter(Boolean);
  // "0.00" above the coins would look as if nothing were sent.
  const isWorthSomething = Number(toFiatAmount(coinsToSend, price, fiatCurrency)) > 0;
  const fiatToSend = isWorthSomething && formatFiatValue(coinsToSend);
  const shortAddress = generateEllipsis({ text: address, to: 4, from: 4 });
  const recipient = `${t('orvane')} (${shortAddress}) ${t('you').toUpperCase()}`;

  const handleAmountChange = (amount: string) => {
    setTypedAmount(amount);
    setBalanceAtMax(undefined);
  };
  const handleUnitChange = () => {
    setIsFiat(!isFiat);
    handleAmountChange('');
  };
  const handleSend = () => {
    setIsReviewOpen(false);
    return cashIn({
      movement: {
        secondFactor: 'asked',
        body: {
          address_to: address,
          currency,
          network_fee: fee,
          amount: coinsToSend,
          gateway: 'crypto',
          gateway_data: { network: networkCode },
          txn_type: 'SEND',
        },
      },
      getSuccess({ hasCode }) {
        const sent = { amount: host.formatAmountWithCode(coinsToSend), currency };
        return hasCode
          ? { ...sent, address: t('orvane_mobile_receive_your_orvane_wallet') }
          : { subtitle: t('orvane_mobile_cashin_success_subtitle', sent) };
      },
    });
  };

  if (isPending) return <SendingPage />;

  // Both rows are shown on the screen and again in the review.
  const recipientRow = <LabelledValue text={t('for')} value={recipient} />;
  const feeRow = (
    <LabelledValue
      {...formatFee({ fee, currency, worth: formatFiatValue(fee) })}
      icon={<TokenLogo uri={token.image} symbol={currency} size={20} />}
      onHelp={isReviewOpen ? undefined : () => setIsExplanationOpen(true)}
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
          onPress={() => setIsReviewOpen(true)}
        />
      }
    >
      <View style={styles.balance}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.grows}>
          {`${t('balance')}: ${worth ? `${balance} (${worth})` : balance}`}
        </TextView>
        {price && (
          <NorvelaTag
            text={isFiat ? fiatCurrency : currency}
            status={isFiat}
            testID="receive-token-unit"
            onPress={handleUnitChange}
          />
        )}
      </View>
      <AmountRow
        testID="receive-token-amount"
        label={t('orvane_mobile_receive_tokens')}
        value={fieldAmount}
        onChange={handleAmountChange}
        decimals={Currency.getPrecision(isFiat ? fiatCurrency : currency)}
        unit={isFiat ? fiatCurrency : currency}
        icon={<TokenLogo uri={token.image} symbol={currency} size={24} />}
        action={
          <View>
            <NorvelaButton
              testID="receive-token-max"
              buttonType="TEXT_LINK"
              buttonSize="SMALL"
              text={t('max').toUpperCase()}
              onPress={() => setBalanceAtMax(token.totalBalance)}
            />
          </View>
        }
      />
      {!tokens && !isLoading && <host.LoadError onRetry={retry} />}
      {isTooMuch && (
        <TextView fontSize="BodyM" textColor="error" nativeProps={{ role: 'alert' }}>
          {isUnavailable(currency)
            ? t('zeltotrade_delisting_network_suspended_belongs_to_currency_description', {
                networkName: network.name,
                currencyName: token.name,
              })
            : t('orvane_mobile_cashin_error_insufficient_amount')}
        </TextView>
      )}
      {recipientRow}
      {feeRow}
      <BottomSheet
        show={isReviewOpen}
        onClose={() => setIsReviewOpen(false)}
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
                {fiatToSend || formatCoins(coinsToSend)}
              </TextView>
              {fiatToSend && (
                <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
                  {formatCoins(coinsToSend)}
                </TextView>
              )}
            </View>
          </View>
          <LabelledValue
            text={t('orvane_mobile_native_balance_confirm_transaction_subtitle')}
            icon={<NetworkIcon network={network} size={20} />}
            value={networkCode.replace(/\b[a-z]/g, (letter) => letter.toUpperCase())}
          />
          <TextView fontType="Bold" textAlign="Left" isHeading>
            {t('orvane_mobile_receive_details')}
          </TextView>
          {recipientRow}
          {feeRow}
          {isError && <host.LoadError onRetry={retry} />}
          <NorvelaButton
            buttonType="SEMANTIC_CONFIRMATION"
            testID="send-trx-button"
            text={t('confirm')}
            disabled={!canSend || !areFresh}
            terms={[coinsToSend, fee]}
            onPress={handleSend}
          />
        </View>
      </BottomSheet>
      <ExplanationSheet
        testID="commission-fees-bottomsheet"
        isOpen={isExplanationOpen}
        onClose={() => setIsExplanationOpen(false)}
        title={t('orvane_mobile_zelto_fees_title')}
        text={t('orvane_mobile_zelto_fees_subtitle')}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  balance: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  grows: { flex: 1 },
  sheet: { gap: Spacing.space16V, paddingBottom: Spacing.space16V },
});
