import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { stateOfQuery } from '@/money/readings/readingState';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCountrySelector } from '@/store/selectors';
import type { CardShipmentAddress } from '@/store/slices/card';
import type { AddressFieldName } from '../address/addressModel';

const FIELDS: readonly AddressFieldName[] = [
  'province',
  'postal_code',
  'city',
  'neighborhood',
  'street',
  'number',
  'floor',
  'apartment',
  'street_2',
];

type Answer = Partial<Record<AddressFieldName, string | null>>;

const addressOf = (answer: Answer) =>
  Object.fromEntries(FIELDS.map((name) => [name, answer[name] ?? ''])) as CardShipmentAddress;

/** The delivery address of the plastic card, at first the latest address that the service knows. */
export function usePhysicalAddress() {
  const country = useSelector(accountCountrySelector);
  const [changed, setChanged] = useState<CardShipmentAddress>();
  const { data, isFetching, refetch } = useQuery({
    queryKey: [cardConstants.ZELTO_CARD_LATEST_ADDRESS_REQUEST, country],
    gcTime: 0,
    queryFn: async () => {
      const outcome = await attempt(async () => {
        const api = await createApi(cardConstants.ZELTO_CARD_LATEST_ADDRESS_REQUEST, false, undefined, false);
        return (await api.get<Answer>(endpoints.zeltoCardLatestAddress(country)))?.data;
      });
      if (outcome.ended === 'done') return addressOf(outcome.data);
      // The service knows no address.
      if (outcome.ended === 'refused') return addressOf({});
      throw new ApiFailure();
    },
  });
  const known = data ?? addressOf({});
  return {
    address: changed ?? known,
    change: (part: Partial<CardShipmentAddress>) => setChanged((before = known) => ({ ...before, ...part })),
    state: stateOfQuery({ data, isFetching }),
    retry: refetch,
  };
}
