import { useIsFocused } from '@react-navigation/native';
import { Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { useGetAllBalances } from '../core/balances';
import { getChainName } from '../core/constants';
import { useGetNetworks } from '../core/networks';
import { useUser } from '../core/user';
import { host } from '../host';
import { useWalletParams } from '../navigation/walletNavigation';
import { FeeRows } from '../transactions/FeeRows';
import { FeeUnavailable } from '../transactions/FeeUnavailable';
import { describeSiteFees, type Priority } from '../transactions/gasModel';
import { useGetGas, useNativeCurrencyPrice } from '../transactions/useGetGas';
import { formatNumber, generateEllipsis } from '../ui/formats';
import { LabelledValue } from '../ui/LabelledValue';
import { wasSent } from './answers';
import { parseSiteTerms, parseTransaction } from './messages';
import { Panel } from './Panel';
import { describeSite, getChainId } from './protocol';
import { RequestPage } from './RequestPage';
import { describeDappTransaction, getSourceBalance, lacksCoins } from './transactionModel';
import { UnknownRequestWarning } from './UnknownRequestWarning';
import { useWalletConnect } from './useWalletConnect';

/** How many tokens are loaded at once. The site's transaction may be about a token far down the list. */
const TOKENS_PER_PAGE = 200;

/** Screen on which the customer approves or refuses a site's transaction. */
export default function TransactionScreen() {
  const { t } = useTranslation();
  const { requestEvent, requestSession } = useWalletParams('Transaction');
  const { isBusy, handleOnApprove, handleOnReject } = useWalletConnect();
  const { selectedChain } = useUser();
  const { networksInfo } = useGetNetworks();
  const { address } = useGetAccount();
  const { allTokens, nativeBalances, coins, error, refresh } = useGetAllBalances(TOKENS_PER_PAGE);
  const price = useNativeCurrencyPrice();
  const [priority, setPriority] = useState<Priority>('1');

  const transaction = parseTransaction(requestEvent);
  const isRepeated = useIsFocused() && !isBusy && wasSent(requestEvent);
  // If another site's request has changed the network, the approve button first opens the screen on which the
  // customer can change it back.
  const chainId = getChainId(requestEvent);
  const isSameNetwork = chainId === selectedChain.id;
  const requestedNetwork = networksInfo?.find(({ id }) => id === chainId);
  const { estimate: networkEstimate, failure } = useGetGas(isSameNetwork ? transaction : undefined);
  const terms = parseSiteTerms(requestEvent);
  const estimate =
    networkEstimate && terms
      ? describeSiteFees(terms.fees, networkEstimate.l1Fee, { network: selectedChain, price })
      : networkEstimate;
  const fee = estimate?.estimatedTxFees[priority];
  const hasTooFewCoins =
    transaction !== undefined && isSameNetwork && lacksCoins(transaction, coins, fee?.wei);
  const tokens = allTokens ?? nativeBalances ?? [];
  const summary =
    transaction && describeDappTransaction(transaction, { tokens, network: selectedChain, price });
  const balance = transaction && getSourceBalance(transaction, tokens);
  // Until the tokens are loaded, the wallet can't tell what a contract call does with them.
  const isReadable = transaction?.data === '0x' || allTokens !== undefined;
  const canPay = fee !== undefined && !hasTooFewCoins;

  return (
    <RequestPage
      title={t('orvane_mobile_wc_approve_tx')}
      site={describeSite(requestSession.peer.metadata, requestEvent.verifyContext)}
      isBusy={isBusy}
      canApprove={!isSameNetwork || (canPay && isReadable)}
      fee={fee?.wei}
      onApprove={() => handleOnApprove(requestEvent, { requestSession, fees: estimate?.fields[priority] })}
      onCancel={() => handleOnReject(requestEvent)}
    >
      {isRepeated && (
        <TextView fontSize="BodyM" fontType="Bold" textColor="error" nativeProps={{ role: 'alert' }}>
          {t('orvane_mobile_wc_tx_repeated')}
        </TextView>
      )}
      <Panel>
        {summary?.titleKey && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t(summary.titleKey)}
          </TextView>
        )}
        {isSameNetwork && summary?.txNativeValue && (
          <View style={styles.amount}>
            {summary.txUsdValue !== '' && (
              <TextView
                fontSize="HeadlineL"
                fontType="Bold"
                nativeProps={{ numberOfLines: 1, adjustsFontSizeToFit: true }}
              >
                {summary.txUsdValue}
              </TextView>
            )}
            <TextView
              fontSize={summary.txUsdValue ? 'BodyM' : 'HeadlineL'}
              fontType={summary.txUsdValue ? undefined : 'Bold'}
              nativeProps={{ numberOfLines: 1, adjustsFontSizeToFit: true, testID: 'dapp-amount' }}
            >
              {summary.txNativeValue}
            </TextView>
          </View>
        )}
        {summary?.owner && <LabelledValue text={t('orvane_mobile_wc_owner')} value={summary.owner} />}
        {summary?.recipient && <LabelledValue text={t('for')} value={summary.recipient} />}
        {summary?.contract && (
          <LabelledValue text={t('orvane_mobile_wc_contract')} value={summary.contract} />
        )}
        {isSameNetwork && summary?.coins && (
          <>
            <LabelledValue text={t('orvane_mobile_wc_sending')} value={summary.coins} />
            <LabelledValue text={t('for')} value={transaction?.to ?? '-'} />
          </>
        )}
        <LabelledValue
          text={t('orvane_mobile_trx_network')}
          value={isSameNetwork ? selectedChain.name : getChainName(chainId, requestedNetwork)}
        />
        <LabelledValue
          text={t('orvane_mobile_wc_address')}
          value={generateEllipsis({ text: address, to: 5, from: 5 })}
        />
        {isSameNetwork && balance && (
          <LabelledValue
            text={t('orvane_mobile_wc_balance')}
            value={formatNumber(balance.amountFormated, { code: balance.symbol })}
          />
        )}
      </Panel>
      {isSameNetwork && !(isReadable && balance) && error && <host.LoadError onRetry={refresh} />}
      {isSameNetwork && isReadable && summary?.isExplained === false && <UnknownRequestWarning />}
      {isSameNetwork && (
        <View style={styles.fees}>
          {failure ? (
            <FeeUnavailable {...failure} />
          ) : (
            <FeeRows isWc estimate={estimate} priority={priority} onChange={setPriority} isSending={isBusy} />
          )}
          {hasTooFewCoins && !isBusy && (
            <TextView fontSize="BodyM" textColor="error" textAlign="Left" nativeProps={{ role: 'alert' }}>
              {t('orvane_mobile_swap_native_token_error', { token: selectedChain.symbol })}
            </TextView>
          )}
        </View>
      )}
    </RequestPage>
  );
}

const styles = StyleSheet.create({
  amount: { gap: 2 },
  fees: { alignSelf: 'stretch', gap: Spacing.space16V },
});
