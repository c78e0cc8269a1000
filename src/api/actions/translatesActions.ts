import { build18n } from '@/i18n/i18n';
import { translatesConstants } from '@/store/constants/translatesConstants';
import type { ServerTranslationTables } from '@/store/slices/translates';
import { endpoints } from '../endpoints';
import { load } from '../load';

/** Loads the back end's texts, which take precedence over the built-in ones. */
export const getTranslates = () =>
  load({
    request: { type: translatesConstants.GET_TRANSLATES_REQUESTS },
    send: (api) => api.get<ServerTranslationTables>(endpoints.translatesUrl),
    success: ({ data, updatedAt }) => {
      build18n({ data }).catch(() => undefined);
      return { type: translatesConstants.GET_TRANSLATES_SUCCESS, payload: { data, updatedAt } };
    },
    failure: translatesConstants.GET_TRANSLATES_FAILURE,
    survivesLogout: true,
  });
