import type { NorvelaSvgName } from '@zelto/norvela';
import { CurrencyActionTypes, CurrencyTypes, SpecialCoins } from '@/app/shared/currencyKinds';
import type { KnownDestination } from '@/app/shared/navigation';
import { isOpenFor } from '@/money/currencies/currenciesModel';
import type { CurrencyInfo, OfferedAction } from '@/store/slices/currencies';

type CryptoDetailAction = 'BUY' | 'SELL' | 'RECEIVE' | 'SEND' | 'SWAP' | 'TAG' | 'DEFI';

interface Known {
  ticker: string;
  /** Nothing while the list of currencies isn't there, or doesn't know it. */
  info: CurrencyInfo | undefined;
  /** What the currency's pair with the account's money is offered for. */
  pairActions: readonly OfferedAction[];
  /** The account's money. */
  money: string;
  /** Accounts abroad sell to a bank. */
  isGlobal: boolean;
  hasZqd: boolean;
  isTagEnabled: boolean;
}

export interface CurrencyAction {
  action: CryptoDetailAction;
  iconName: NorvelaSvgName;
  labelKey: string;
  event: string;
  isEnabled: boolean;
  /** How far the customer must be validated. */
  needs: 'full' | 'short';
  /** What the flow behind it finds in the operation that has begun. */
  data?: Record<string, string>;
  destination: KnownDestination;
}

/** What a customer can do with a currency, in the order of the buttons. */
export function currencyActions(known: Known): CurrencyAction[] {
  const { ticker, info, pairActions, money, isGlobal, hasZqd, isTagEnabled } = known;
  const isFiat = info?.type === CurrencyTypes.FIAT;
  const can = (action: string) => isOpenFor(info?.actions ?? [], [action]);
  const trades = (action: string) => isOpenFor(pairActions, [action]);
  const params = { currency: ticker };
  const rows: (CurrencyAction & { isShown: boolean })[] = [
    {
      action: 'BUY',
      isShown: !isFiat,
      isEnabled: trades(CurrencyActionTypes.BUY),
      needs: 'short',
      iconName: 'BuyChevron',
      labelKey: 'buy',
      event: 'select_crypto_detail_buy',
      destination: { name: 'Buy', params },
    },
    {
      action: 'SELL',
      isShown: !isFiat,
      isEnabled: trades(CurrencyActionTypes.SELL),
      needs: 'short',
      iconName: 'SellChevron',
      labelKey: 'sell',
      event: 'select_crypto_detail_sell',
      data: isGlobal
        ? { ticker, operation_type: 'SELL', currency_pair: `${ticker}_${money}` }
        : { ticker, name: ticker },
      destination: isGlobal
        ? { name: 'GlobalMethods', params: { action: 'SELL', ...params } }
        : { name: 'Swap', params: { currencyFrom: ticker, currencyTo: money } },
    },
    {
      action: 'RECEIVE',
      isShown: true,
      isEnabled: can(CurrencyActionTypes.RECEIVE) || (isFiat && can(CurrencyActionTypes.DEPOSIT)),
      needs: 'full',
      iconName: 'ArrowDown',
      labelKey: 'receive',
      event: 'select_crypto_detail_receive',
      destination: { name: isFiat ? 'CashInMethods' : 'ReceiveCrypto', params },
    },
    {
      action: 'SEND',
      isShown: true,
      isEnabled: can(CurrencyActionTypes.SEND) || (isFiat && can(CurrencyActionTypes.WITHDRAWAL)),
      needs: 'full',
      iconName: 'ArrowRight',
      labelKey: 'send',
      event: 'select_crypto_detail_send',
      destination: { name: isFiat ? 'SendSuperInput' : 'SendCryptoAddress', params },
    },
    {
      action: 'SWAP',
      isShown: can(CurrencyActionTypes.SWAP),
      isEnabled: true,
      needs: 'short',
      iconName: 'SwapVert',
      labelKey: 'swap',
      event: 'select_crypto_detail_swap',
      destination: {
        name: 'Swap',
        params: { currencyTo: hasZqd ? SpecialCoins.ZQD : SpecialCoins.BTC, currencyFrom: ticker },
      },
    },
    {
      action: 'TAG',
      isShown: isTagEnabled,
      isEnabled: true,
      needs: 'full',
      iconName: 'PersonPin',
      labelKey: 'operations_zelto_tag',
      event: 'select_crypto_detail_send_tag',
      data: { ticker, name: ticker },
      destination: { name: 'Tag', params },
    },
    {
      action: 'DEFI',
      isShown: can(CurrencyActionTypes.DEFI),
      isEnabled: true,
      needs: 'short',
      iconName: 'Savings',
      labelKey: 'invest_in_defi',
      event: 'select_crypto_detail_defi',
      destination: { name: 'DefiProvidersForCurrency', params },
    },
  ];
  return rows.filter(({ isShown }) => isShown).map(({ isShown, ...row }) => row);
}
