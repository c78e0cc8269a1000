import { contentConstants } from '@/store/constants/contentConstants';
import type { ContentState } from '@/store/slices/content';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { getBackendMessage } from '../request/answer';

/**
 * `tags` is the country of the account. Only the response for the context "community" is stored. Also loaded
 * right after a payment, so a server error isn't shown.
 */
export const getContent = (tags: string, context: string) =>
  load({
    request: contentConstants.CONTENT_REQUEST,
    handleErrors: false,
    send: (api) => api.get<{ data: unknown }>(`${endpoints.contentUrl}?context=${context}&tags=${tags}`),
    success: ({ data }) => ({
      type: contentConstants.CONTENT_SUCCESS,
      payload: { zeltoContent: context === 'community' ? data.data : undefined },
    }),
    failure: contentConstants.CONTENT_FAILURE,
  });

/** Also loaded right after a payment, so a server error isn't shown. */
export const getContentPromotions = () =>
  load({
    request: contentConstants.CONTENT_REQUEST,
    handleErrors: false,
    send: (api) => api.get<ContentState['promotionsContent']>(endpoints.contentPromotionsUrl),
    success: ({ data }) => ({
      type: contentConstants.CONTENT_SUCCESS,
      payload: { promotionsContent: data },
    }),
    failure: (failure) => ({
      type: contentConstants.CONTENT_FAILURE,
      payload: { error: getBackendMessage(failure), promotionsContent: {} },
    }),
    changesShape: true,
  });
