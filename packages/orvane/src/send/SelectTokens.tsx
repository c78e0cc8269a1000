import { useTranslation } from 'react-i18next';
import { useGetAllBalances } from '../core/balances';
import { currencyOfToken, useGetCurrencies } from '../core/exchange';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { TokenRow } from '../tokens/TokenRow';
import { TokenSearchList } from '../tokens/TokenSearchList';

/** Which token is sent. */
export default function SelectTokens() {
  const { t } = useTranslation();
  const { currencies } = useGetCurrencies();
  const { allTokens, nativeBalances, erc20Balances, error, nextPage, refresh } = useGetAllBalances();
  const isLoaded = nativeBalances !== undefined && erc20Balances !== undefined;
  return (
    <TokenSearchList
      title={t('orvane_mobile_trx_tokens')}
      tokens={isLoaded ? allTokens.filter(({ possibleSpam }) => !possibleSpam) : undefined}
      hasFailed={Boolean(error)}
      onRetry={refresh}
      nextPage={nextPage}
      renderToken={(token) => (
        <TokenRow
          token={token}
          testID={`send-${token.symbol}`}
          onPress={() =>
            walletNavigation.navigate(SCREENS.SELECT_ADDRESS, {
              token,
              zeltoToken: currencyOfToken(token, currencies),
            })
          }
        />
      )}
    />
  );
}
