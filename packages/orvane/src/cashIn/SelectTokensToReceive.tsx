import { Loader, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { host } from '../host';
import { SCREENS } from '../navigation/screens';
import { useScreenTitle } from '../navigation/useScreenTitle';
import { useWalletParams, walletNavigation } from '../navigation/walletNavigation';
import { EmptyState } from '../ui/EmptyState';
import { formatMoney, formatNumber } from '../ui/formats';
import { ListItem } from '../ui/ListItem';
import { TokenLogo } from '../ui/RemoteImage';
import { Screen } from '../ui/Screen';
import { toFiatAmount } from './cashInModel';
import { useReceivableTokens } from './useReceivableTokens';

/** Screen on which the customer chooses the exchange balance to send to the wallet. */
export default function SelectTokensToReceive() {
  const { t } = useTranslation();
  const { network } = useWalletParams('SelectTokensToReceive');
  const fiatCurrency = host.useCustomer().currency ?? '';
  const { tokens, isLoading, retry } = useReceivableTokens(network);
  useScreenTitle(t('orvane_mobile_select_token_title', { chainName: network.name }));

  if (isLoading || !tokens) {
    return <Screen>{isLoading ? <Loader /> : <host.LoadError onRetry={retry} />}</Screen>;
  }

  return (
    <Screen>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {t('orvane_mobile_receive_select_token_subtitle')}
      </TextView>
      {tokens.map((token) => {
        const fiatValue = toFiatAmount(token.totalBalance, token.price, fiatCurrency);
        return (
          <ListItem
            key={token.currency}
            testID={`receive-token-${token.currency}`}
            icon={<TokenLogo uri={token.image} symbol={token.currency} size={32} />}
            title={token.name}
            subtitle={token.currency}
            rightTitle={formatNumber(token.totalBalance, { code: token.currency })}
            rightSubtitle={formatMoney(fiatValue ?? '', fiatCurrency)}
            onPress={() => walletNavigation.navigate(SCREENS.RECEIVE_TOKENS, { token, network })}
          />
        );
      })}
      {tokens.length === 0 && (
        <EmptyState
          title={t('orvane_mobile_nothing_to_send_title')}
          subtitle={t('orvane_mobile_nothing_to_send_subtitle')}
        />
      )}
    </Screen>
  );
}
