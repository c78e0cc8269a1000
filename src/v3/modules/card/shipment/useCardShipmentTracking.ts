import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { pathSegment } from '@/api/pathSegment';
import { ApiFacade } from '@/api/services/ApiFacade';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { getCustomerCountry } from '@/money/card/getCustomerCountry';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCountrySelector } from '@/store/selectors';
import { keepLatestEvents, type ShipmentTracking } from './shipmentModel';

/** Loads the shipment of the ordered card. Sends no request without the order's code. */
export function useCardShipmentTracking(internalCode: string | undefined) {
  const country = useSelector(accountCountrySelector);
  return useQuery({
    queryKey: [cardConstants.GET_SHIPMENT_TRACKING, country, internalCode],
    enabled: Boolean(internalCode),
    meta: CHANGES_ANYTIME,
    queryFn: async () => {
      const path = `cards/tracking/${pathSegment(internalCode ?? '')}/`;
      const { data } = await ApiFacade.getApiZeltoCardClient<ShipmentTracking<string>>(
        path,
        await getCustomerCountry(),
      );
      return keepLatestEvents(data);
    },
  });
}
