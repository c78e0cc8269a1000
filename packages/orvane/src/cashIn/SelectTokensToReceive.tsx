import { Loader, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { useGetCurrencies } from '../core/exchange';
import { useGetBalances, useGetRates, useGetTokensByNetwork } from '../core/exchangeReads';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { useNetworkTitle } from '../networks/useNetworkTitle';
import { EmptyState } from '../ui/EmptyState';
import { formatMoney, formatNumber } from '../ui/formats';
import { ListItem } from '../ui/ListItem';
import { TokenLogo } from '../ui/RemotePicture';
import { Screen } from '../ui/Screen';
import { receivableTokens, worthOf } from './cashInModel';

/** Which of the exchange's balances goes to the wallet. */
export default function SelectTokensToReceive() {
  const { t } = useTranslation();
  const titleOf = useNetworkTitle();
  const { network } = useWalletParams('SelectTokensToReceive');
  const { currency: money = '' } = host.useCustomer();
  const { currencies, isLoading: areCurrenciesLoading, mutate } = useGetCurrencies();
  const balances = useGetBalances();
  const rates = useGetRates();
  const carried = useGetTokensByNetwork(network);
  const reads = [balances, carried, rates];

  if (areCurrenciesLoading || reads.some(({ isLoading }) => isLoading)) {
    return (
      <Screen>
        <Loader />
      </Screen>
    );
  }
  // Without prices the coins can be moved all the same.
  if (!balances.data || !carried.data || !currencies) {
    const retry = () => {
      for (const read of reads) read.retry();
      mutate();
    };
    return (
      <Screen>
        <host.Unloaded onRetry={retry} />
      </Screen>
    );
  }
  const tokens = receivableTokens({
    balances: balances.data,
    networkTokens: carried.data.data.currencies,
    currencies,
    rates: rates.data ?? [],
    money,
  });
  return (
    <Screen>
      <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left" isHeading>
        {t('orvane_mobile_select_token_title', { chainName: titleOf(network) })}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_receive_select_token_subtitle')}
      </TextView>
      {tokens.map((token) => {
        const worth = worthOf(token.totalBalance, token.price);
        return (
          <ListItem
            key={token.currency}
            testID={`receive-token-${token.currency}`}
            icon={<TokenLogo uri={token.image} symbol={token.currency} size={32} />}
            title={token.name}
            subtitle={token.currency}
            rightTitle={formatNumber(token.totalBalance, { code: token.currency })}
            rightSubtitle={worth && formatMoney(worth, money)}
            onPress={() => walletNavigation.navigate(SCREENS.RECEIVE_TOKENS, { token, network })}
          />
        );
      })}
      {tokens.length === 0 && (
        <EmptyState
          icon="EmptyStateToken"
          title={t('orvane_mobile_nothing_to_send_title')}
          subtitle={t('orvane_mobile_nothing_to_send_subtitle')}
        />
      )}
    </Screen>
  );
}
