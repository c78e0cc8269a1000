import type { NorvelaSvgName } from '@zelto/norvela';
import { CurrencyActionTypes, CurrencyTypes, SpecialCoins } from '@/app/shared/currencyKinds';
import type { KnownDestination } from '@/app/shared/navigation';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import type { CurrencyInfo, OfferedAction } from '@/store/slices/currencies';

type CryptoDetailAction = 'BUY' | 'SELL' | 'RECEIVE' | 'SEND' | 'SWAP' | 'TAG' | 'DEFI';

interface CurrencyContext {
  ticker: string;
  /** Undefined until the list of currencies is loaded, or if the currency isn't in that list. */
  info: CurrencyInfo | undefined;
  /** The actions offered for the pair of this currency and the account's local one, such as `BTC_ARS`. */
  pairActions: readonly OfferedAction[];
  /** The account's local currency, such as `ARS`. */
  localCurrency: string;
  /**
   * Set for the countries in `countryLists.GLOBAL`. A sale is paid out there, for example to a bank account,
   * and not swapped for local money.
   */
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
  /** The identity check that the customer must have passed. */
  needs: 'full' | 'short';
  /** Stored in the `ops` slice, where the opened screens read it. */
  data?: Record<string, string>;
  destination: KnownDestination;
}

/** Lists the actions for a currency, in the order of their buttons. */
export function listCurrencyActions(context: CurrencyContext): CurrencyAction[] {
  const { ticker, info, pairActions, localCurrency, isGlobal, hasZqd, isTagEnabled } = context;

  const isFiat = info?.type === CurrencyTypes.FIAT;
  const isActionEnabled = (action: string) => hasEnabledAction(info?.actions ?? [], [action]);
  const isPairActionEnabled = (action: string) => hasEnabledAction(pairActions, [action]);
  const params = { currency: ticker };
  const rows: (CurrencyAction & { isShown: boolean })[] = [
    {
      action: 'BUY',
      isShown: !isFiat,
      isEnabled: isPairActionEnabled(CurrencyActionTypes.BUY),
      needs: 'short',
      iconName: 'BuyChevron',
      labelKey: 'buy',
      event: 'select_crypto_detail_buy',
      destination: { name: 'Buy', params },
    },
    {
      action: 'SELL',
      isShown: !isFiat,
      isEnabled: isPairActionEnabled(CurrencyActionTypes.SELL),
      needs: 'short',
      iconName: 'SellChevron',
      labelKey: 'sell',
      event: 'select_crypto_detail_sell',
      data: isGlobal
        ? { ticker, operation_type: 'SELL', currency_pair: `${ticker}_${localCurrency}` }
        : { ticker, name: ticker },
      destination: isGlobal
        ? { name: 'GlobalMethods', params: { action: 'SELL', ...params } }
        : { name: 'Swap', params: { currencyFrom: ticker, currencyTo: localCurrency } },
    },
    {
      action: 'RECEIVE',
      isShown: true,
      isEnabled:
        isActionEnabled(CurrencyActionTypes.RECEIVE) ||
        (isFiat && isActionEnabled(CurrencyActionTypes.DEPOSIT)),
      needs: 'full',
      iconName: 'ArrowDown',
      labelKey: 'receive',
      event: 'select_crypto_detail_receive',
      destination: { name: isFiat ? 'CashInMethods' : 'ReceiveCrypto', params },
    },
    {
      action: 'SEND',
      isShown: true,
      isEnabled:
        isActionEnabled(CurrencyActionTypes.SEND) ||
        (isFiat && isActionEnabled(CurrencyActionTypes.WITHDRAWAL)),
      needs: 'full',
      iconName: 'ArrowRight',
      labelKey: 'send',
      event: 'select_crypto_detail_send',
      destination: { name: isFiat ? 'SendSuperInput' : 'SendCryptoAddress', params },
    },
    {
      action: 'SWAP',
      isShown: isActionEnabled(CurrencyActionTypes.SWAP),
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
      isShown: isActionEnabled(CurrencyActionTypes.DEFI),
      isEnabled: true,
      needs: 'short',
      iconName: 'TrendingUp',
      labelKey: 'invest_in_defi',
      event: 'select_crypto_detail_defi',
      destination: { name: 'DefiProvidersForCurrency', params },
    },
  ];
  return rows.filter(({ isShown }) => isShown).map(({ isShown, ...row }) => row);
}
