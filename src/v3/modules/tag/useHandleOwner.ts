import { useTranslation } from 'react-i18next';
import { endpoints } from '@/api/endpoints';
import { createApi } from '@/api/request/createApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';
import { type Fact, useAskedFact } from '@/money/readings/facts';
import type { TagContact } from '@/store/slices/tag';

/** Who is behind a handle now: by the next morning it may be somebody else's. Until that is known, whoever was chosen. */
export function useHandleOwner(chosen: TagContact): Fact<TagContact> {
  const { t } = useTranslation();
  const { qz_tag } = chosen;
  return {
    ...useAskedFact(
      {
        queryKey: ['tag receiver', qz_tag],
        queryFn: async () => {
          const api = await createApi(QUIET_REQUEST, true);
          const answer = await api.get<TagContact[]>(
            endpoints.searchContacts(encodeURIComponent(qz_tag), ''),
          );
          if (!answer) throw new Error('Nobody could look it up');
          return answer.data;
        },
        initialData: [chosen],
        staleTime: 0,
        refetchOnReconnect: false,
      },
      (found) => {
        const owner = found.find((contact) => contact.qz_tag === qz_tag);
        return owner && { first_name: owner.first_name, last_name: owner.last_name, qz_tag };
      },
      () => t('zelto_tag_select_user_empty_text'),
    ),
    changedKey: 'receiver_has_changed',
  };
}
