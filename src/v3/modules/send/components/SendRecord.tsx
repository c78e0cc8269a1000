import type { ReactNode } from 'react';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import type { CurrencyNetwork } from '@/money/addresses/networks';
import { useSendNetworkInfo } from '@/money/addresses/useAddresses';
import { useKnownBalance } from '@/money/balances/useBalanceOf';
import { usePricesLoad } from '@/money/prices/usePrice';
import { stateOfAll } from '@/money/readings/readingState';
import { useClosedNetwork } from './useClosedNetwork';

interface SendRecordProps {
  currency: string;
  network: string;
  children: (record: CurrencyNetwork, balance: string) => ReactNode;
}

/** Shows the form for the amount only once the network's fee and the balance are known. */
export function SendRecord({ currency, network, children }: SendRecordProps) {
  const { value: networkInfo, reading } = useSendNetworkInfo({ currency, network });
  const known = useKnownBalance(currency);
  const closed = useClosedNetwork(currency, reading.retry);
  usePricesLoad();
  if (networkInfo === null) return <Missing {...closed} />;
  if (networkInfo && known.balance !== undefined)
    return <Page isFrame>{children(networkInfo, known.balance)}</Page>;
  const readAgain = () => {
    if (!networkInfo) reading.retry();
    known.retry();
  };
  return (
    <Missing state={stateOfAll([reading.state, known.state])} retry={readAgain} reason={reading.reason} />
  );
}
