import type { WalletToken } from '../core/balances';
import { cleanName, formatMoney, formatNumber } from '../ui/formats';
import { ListItem, type ListItemProps } from '../ui/ListItem';
import { TokenLogo } from '../ui/RemoteImage';
import { TokenName } from './TokenName';

/** A longer symbol is truncated, since it would push the amount aside. */
const MAX_SYMBOL_LENGTH = 6;

interface TokenRowProps extends Pick<ListItemProps, 'style' | 'testID'> {
  token: WalletToken;
  onPress?: () => void;
}

/** Row of a list with a token, the customer's balance and its value. */
export function TokenRow({ token, onPress, ...row }: TokenRowProps) {
  const { balance, totalValue } = token;
  const symbol = cleanName(token.symbol);
  const amountFormat = balance.amount === '0' ? { decimals: 2, addZerosMissing: true } : undefined;
  return (
    <ListItem
      icon={<TokenLogo uri={token.logo.url} symbol={symbol} />}
      title={<TokenName token={token} />}
      subtitle={symbol}
      rightTitle={formatNumber(balance.amountFormated, {
        ...amountFormat,
        code: symbol.slice(0, MAX_SYMBOL_LENGTH),
      })}
      rightSubtitle={formatMoney(totalValue.amount, totalValue.currency)}
      onPress={onPress}
      {...row}
    />
  );
}
