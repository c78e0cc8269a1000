import { useTranslation } from 'react-i18next';
import { isMovable, useGetAllBalances } from '../core/balances';
import { SCREENS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { TokenRow } from '../tokens/TokenRow';
import { TokenSearchList } from '../tokens/TokenSearchList';

/** Which token is sent. */
export default function SelectTokens() {
  const { t } = useTranslation();
  const { allTokens, error, nextPage, refresh } = useGetAllBalances();
  return (
    <TokenSearchList
      title={t('orvane_mobile_trx_tokens')}
      tokens={allTokens?.filter((token) => !token.possibleSpam && isMovable(token))}
      hasFailed={Boolean(error)}
      onRetry={refresh}
      nextPage={nextPage}
      renderToken={(token) => (
        <TokenRow
          token={token}
          testID={`send-${token.symbol}`}
          onPress={() => walletNavigation.navigate(SCREENS.SELECT_ADDRESS, { token })}
        />
      )}
    />
  );
}
