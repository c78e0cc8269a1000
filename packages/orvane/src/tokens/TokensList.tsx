import { useTranslation } from 'react-i18next';
import { useGetAllBalances } from '../core/balances';
import { useDataContext } from '../core/data';
import { WidgetCard } from '../dashboard/WidgetCard';
import { SCREENS, TABS } from '../navigation/screens';
import { walletNavigation } from '../navigation/walletNavigation';
import { flatRow } from '../ui/ListItem';
import { ListSkeleton } from '../ui/ListSkeleton';
import { NoTokens } from './NoTokens';
import { TokenRow } from './TokenRow';
import { useTokenSheets } from './TokenSheets';
import { filterArray } from './tokensModel';

const MAX_VISIBLE = 5;

/** Card in the wallet's "Panel" tab with the customer's first tokens. */
export function TokensList() {
  const { t } = useTranslation();
  const { allTokens, error, refresh } = useGetAllBalances();
  const { spamTokens } = useDataContext();
  const { openToken, sheets } = useTokenSheets();
  const tokens = filterArray(allTokens ?? [], spamTokens).rest.slice(0, MAX_VISIBLE);
  const seeAll = {
    testID: 'go-to-see-tokens',
    onPress: () => walletNavigation.navigate(SCREENS.HOME, { screen: TABS.TOKENS }),
  };
  return (
    <WidgetCard title={t('orvane_mobile_tokens')} seeAll={tokens.length > 0 ? seeAll : undefined}>
      {tokens.map((token) => (
        <TokenRow
          key={`${token.addressContract ?? 'native'} ${token.symbol}`}
          token={token}
          onPress={() => openToken(token)}
          style={flatRow}
        />
      ))}
      {tokens.length === 0 &&
        (allTokens || error ? (
          <NoTokens isError={!allTokens} onRetry={refresh} areAllHidden={Boolean(allTokens?.length)} />
        ) : (
          <ListSkeleton rows={3} isFlat />
        ))}
      {sheets}
    </WidgetCard>
  );
}
