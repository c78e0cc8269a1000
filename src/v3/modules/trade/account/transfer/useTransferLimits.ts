import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { fetchOrShowFailure } from '@/money/market/failures';
import { serviceRequest } from '@/money/market/serviceRequest';
import { WALLETS } from '@/store/constants/tradeOrders';
import type { RootState } from '@/store/rootReducer';
import type { TransferLimits } from '@/store/slices/zeltoTrade';

interface LimitsResponse {
  data: TransferLimits;
}

const GATEWAY = 'zelto-trade';

export const TRANSFER_LIMITS = 'tradeTransferLimits';

/** Loads how many transfers of a currency are allowed and used today, and their minimum amount. */
export function useTransferLimits(currency: string | undefined) {
  const { origin } = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.transfer);
  const gateways = useSelector(({ limits }: RootState) => limits.data);
  const subscribed = useIsFocused();
  const { data: limits } = useQuery({
    subscribed,
    queryKey: [TRANSFER_LIMITS, currency],
    enabled: currency !== undefined,
    staleTime: 0,
    gcTime: 0,
    queryFn: async () => {
      const url = endpoints.transferLimits(encodeURIComponent(currency ?? ''));
      return (await fetchOrShowFailure(() => serviceRequest<LimitsResponse>('GET', url))).data;
    },
  });
  const transferAction = origin === WALLETS.VEX_MARQ.key ? 'SEND' : 'RECEIVE';
  const actions = gateways?.find(({ gateway }) => gateway === GATEWAY)?.actions;
  const minimum = actions?.find(({ action }) => action === transferAction)?.limits.min_amount;
  return { limits, minimum: minimum === undefined ? undefined : Number(minimum) };
}
