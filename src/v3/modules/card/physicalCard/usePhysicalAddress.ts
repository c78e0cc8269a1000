import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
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

type AddressResponse = Partial<Record<AddressFieldName, string | null>>;

/** Converts a response to a form's address, in which missing fields are empty. */
const parseAddress = (response: AddressResponse) =>
  Object.fromEntries(FIELDS.map((name) => [name, response[name] ?? ''])) as CardShipmentAddress;

/**
 * Returns the delivery address of the plastic card, which the customer can edit. Until then it is the latest
 * address that the card service has stored.
 */
export function usePhysicalAddress() {
  const country = useSelector(accountCountrySelector);
  const [editedAddress, setEditedAddress] = useState<CardShipmentAddress>();

  const { data, isPending } = useQuery({
    queryKey: [cardConstants.ZELTO_CARD_LATEST_ADDRESS_REQUEST, country],
    gcTime: 0,
    queryFn: async () => {
      const outcome = await attempt(async () => {
        const api = await createApi(cardConstants.ZELTO_CARD_LATEST_ADDRESS_REQUEST);
        return (await api.get<AddressResponse>(endpoints.zeltoCardLatestAddress(country)))?.data;
      });
      // If the address can't be loaded, or none is stored, the form is empty.
      return parseAddress(outcome.status === 'done' ? outcome.data : {});
    },
  });

  const savedAddress = data ?? parseAddress({});
  return {
    address: editedAddress ?? savedAddress,
    change: (changes: Partial<CardShipmentAddress>) =>
      setEditedAddress((previous = savedAddress) => ({ ...previous, ...changes })),
    isLoading: isPending,
  };
}
