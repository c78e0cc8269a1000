import type { ReactNode } from 'react';
import { LoadingOrError } from '@/components/LoadingOrError';
import { Page } from '@/components/Page';
import type { CurrencyNetwork } from '@/money/addresses/networks';
import { useSendNetworkInfo } from '@/money/addresses/useAddresses';
import { useAvailableBalance } from '@/money/balances/useBalanceOf';
import { usePricesLoad } from '@/money/prices/usePrice';
import { combineStates } from '@/money/resources/resourceState';
import { useNetworkUnavailableProps } from './useNetworkUnavailableProps';

interface SendFormLoaderProps {
  currency: string;
  network: string;
  children: (networkInfo: CurrencyNetwork, balance: string) => ReactNode;
}

/** Shows the form for the amount only once the network's fee and the balance are known. */
export function SendFormLoader({ currency, network, children }: SendFormLoaderProps) {
  const { value: networkInfo, loadState } = useSendNetworkInfo({ currency, network });
  const balanceInfo = useAvailableBalance(currency);
  const networkUnavailableProps = useNetworkUnavailableProps(currency, loadState.retry);
  usePricesLoad();

  const handleRetry = () => {
    if (!networkInfo) loadState.retry();
    balanceInfo.retry();
  };

  if (networkInfo === null) return <LoadingOrError {...networkUnavailableProps} />;
  if (networkInfo && balanceInfo.balance !== undefined)
    return <Page isFrame>{children(networkInfo, balanceInfo.balance)}</Page>;
  return (
    <LoadingOrError
      state={combineStates([loadState.state, balanceInfo.state])}
      retry={handleRetry}
      reason={loadState.reason}
    />
  );
}
