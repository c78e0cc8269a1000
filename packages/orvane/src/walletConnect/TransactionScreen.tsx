import { useIsFocused } from '@react-navigation/native';
import { Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useGetAccount } from '../core/account';
import { useGetAllBalances } from '../core/balances';
import { useUser } from '../core/user';
import { host } from '../host';
import { useWalletParams } from '../navigation/walletNavigation';
import { useNetworkTitle } from '../networks/useNetworkTitle';
import { FeeRows } from '../transactions/FeeRows';
import type { Priority } from '../transactions/gasModel';
import { NoFee } from '../transactions/NoFee';
import { useGetGas, useNativeCurrencyPrice } from '../transactions/useGetGas';
import { Figure } from '../ui/Figure';
import { formatNumber, generateEllipsis } from '../ui/formats';
import { wasSent } from './answers';
import { transactionOf } from './messages';
import { Panel } from './Panel';
import { chainOf, describeSite } from './protocol';
import { RequestPage } from './RequestPage';
import { balanceFor, lacksCoins, movedBy } from './transactionModel';
import { Unexplained } from './Unexplained';
import { useWalletConnect } from './useWalletConnect';

/** How many tokens are loaded at once. The site's transaction may be about a token far down the list. */
const TOKENS = 200;

/** Screen on which the customer approves or refuses a site's transaction. */
export default function TransactionScreen() {
  const { t } = useTranslation();
  const titleOf = useNetworkTitle();
  const { requestEvent, requestSession } = useWalletParams('Transaction');
  const { isBusy, handleOnApprove, handleOnReject } = useWalletConnect();
  const { selectedChain } = useUser();
  const { address } = useGetAccount();
  const { allTokens, nativeBalances, coins, error, refresh } = useGetAllBalances(TOKENS);
  const price = useNativeCurrencyPrice();
  const [priority, setPriority] = useState<Priority>('1');

  const transaction = transactionOf(requestEvent);
  const isRepeated = useIsFocused() && !isBusy && wasSent(requestEvent);
  // If another site's request has changed the network, the approve button first leads to changing it back.
  const isHere = chainOf(requestEvent) === selectedChain.id;
  const { estimate, failure } = useGetGas(isHere ? transaction : undefined);
  const fee = estimate?.estimatedTxFees[priority];
  const isShort = transaction !== undefined && isHere && lacksCoins(transaction, coins, fee?.wei);
  const tokens = allTokens ?? nativeBalances ?? [];
  const moved = transaction && movedBy(transaction, { tokens, network: selectedChain, price });
  const balance = transaction && balanceFor(transaction, tokens);
  // Until the tokens are loaded, the wallet can't tell what a contract call does with them.
  const isReadable = transaction?.data === '0x' || allTokens !== undefined;

  return (
    <RequestPage
      title={t('orvane_mobile_wc_approve_tx')}
      site={describeSite(requestSession.peer.metadata, requestEvent.verifyContext)}
      isBusy={isBusy}
      canApprove={!isHere || (fee !== undefined && !isShort && isReadable)}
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
        {moved?.titleKey && (
          <TextView fontSize="BodyM" textColor="neutralLight">
            {t(moved.titleKey)}
          </TextView>
        )}
        {isHere && moved?.txNativeValue && (
          <View style={styles.amount}>
            <TextView
              fontSize="HeadlineL"
              fontType="Bold"
              nativeProps={{ numberOfLines: 1, adjustsFontSizeToFit: true, testID: 'dapp-amount' }}
            >
              {moved.txNativeValue}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight">
              {moved.txUsdValue}
            </TextView>
          </View>
        )}
        {moved?.owner && <Figure text={t('orvane_mobile_wc_owner')} value={moved.owner} />}
        {moved?.recipient && <Figure text={t('for')} value={moved.recipient} />}
        {moved?.contract && <Figure text={t('orvane_mobile_wc_contract')} value={moved.contract} />}
        {isHere && moved?.coins && (
          <>
            <Figure text={t('orvane_mobile_wc_sending')} value={moved.coins} />
            <Figure text={t('for')} value={transaction?.to ?? '-'} />
          </>
        )}
        <Figure
          text={t('orvane_mobile_trx_network')}
          value={titleOf(isHere ? selectedChain : { id: chainOf(requestEvent) })}
        />
        <Figure
          text={t('orvane_mobile_wc_address')}
          value={generateEllipsis({ text: address, to: 5, from: 5 })}
        />
        {isHere && balance && (
          <Figure
            text={t('orvane_mobile_wc_balance')}
            value={formatNumber(balance.amountFormated, { code: balance.symbol })}
          />
        )}
      </Panel>
      {isHere && !(isReadable && balance) && error && <host.Unloaded onRetry={refresh} />}
      {isHere && isReadable && moved?.isExplained === false && <Unexplained />}
      {isHere && (
        <View style={styles.fees}>
          {failure ? (
            <NoFee {...failure} />
          ) : (
            <FeeRows isWc estimate={estimate} priority={priority} onChange={setPriority} isSending={isBusy} />
          )}
          {isShort && !isBusy && (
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
