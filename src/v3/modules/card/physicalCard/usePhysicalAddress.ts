import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { attempt } from '@/api/outcome';
import { createApi } from '@/api/request/createApi';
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

/** Where the plastic card will go, beginning with the address that the service knows. */
export function usePhysicalAddress() {
  const country = useSelector(accountCountrySelector);
  const [address, setAddress] = useState(() => addressOf({}));
  const [addressIsLoading, setLoading] = useState(true);
  useEffect(() => {
    let isWanted = true;
    setLoading(true);
    attempt(async () => {
      const api = await createApi(cardConstants.ZELTO_CARD_LATEST_ADDRESS_REQUEST);
      return (await api.get<Answer>(endpoints.zeltoCardLatestAddress(country)))?.data;
    }).then((outcome) => {
      if (!isWanted) return;
      if (outcome.ended === 'done') setAddress(addressOf(outcome.data));
      setLoading(false);
    });
    return () => {
      isWanted = false;
    };
  }, [country]);
  return { address, setAddress, addressIsLoading };
}
