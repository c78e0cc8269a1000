import { useTranslation } from 'react-i18next';
import { endpoints } from '@/api/endpoints';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import type { TagContact } from '@/store/slices/tag';
import { type ConfirmationValue, useQueryValue } from '../resources/confirmationValues';

export const getContactName = ({ first_name, last_name }: TagContact): string =>
  [first_name, last_name].filter(Boolean).join(' ');

/**
 * Returns the owner of exactly this handle, or an empty list. The back end's search returns all customers
 * whose handle begins with the text, page by page. The search ends with the first page that has no new
 * customers.
 */
export async function findHandleOwner(handle: string): Promise<TagContact[]> {
  const api = await createApi(BACKGROUND_REQUEST, true);
  const seenHandles = new Set<string>();
  for (let page = 1; ; page += 1) {
    const url = endpoints.searchContacts(encodeURIComponent(handle), page > 1 ? page : '');
    const response = await api.get<TagContact[]>(url).catch((failure) => {
      const isPastLastPage = page > 1 && failure instanceof ApiFailure && failure.status === 404;
      if (isPastLastPage) return { data: [] };
      throw failure;
    });
    if (!response) throw new Error('Nobody could look it up');
    const owner = response.data.find(({ qz_tag }) => qz_tag === handle);
    if (owner) return [owner];
    if (response.data.every(({ qz_tag }) => seenHandles.has(qz_tag))) return [];
    for (const { qz_tag } of response.data) seenHandles.add(qz_tag);
  }
}

/**
 * Returns the current owner of a handle, because the handle may have passed to another customer since it was
 * selected. Until the response arrives, returns the selected person.
 */
export function useHandleOwner(selected: TagContact): ConfirmationValue<{ name: string; qz_tag: string }> {
  const { t } = useTranslation();
  const { qz_tag } = selected;
  return {
    ...useQueryValue(
      {
        queryKey: ['tag receiver', qz_tag],
        queryFn: () => findHandleOwner(qz_tag),
        initialData: [selected],
        staleTime: 0,
        refetchOnReconnect: false,
      },
      ([owner]) => owner && { name: getContactName(owner), qz_tag },
      () => t('zelto_tag_select_user_empty_text'),
    ),
    changedKey: 'receiver_has_changed',
  };
}
