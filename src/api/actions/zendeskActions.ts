import { i18n } from '@/i18n/i18n';
import { zendeskConstants } from '@/store/constants/zendeskConstants';
import type { SupportCategory } from '@/store/slices/zendesk';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { host } from '../host';
import { type LoadOutcome, load } from '../load';

const WALLET = 'ZELTO_WALLET';

/** Loads the topics on which customers can write to Support. */
export const getCategories = (product = WALLET) =>
  load({
    request: zendeskConstants.REQUEST_GET_CATEGORIES,
    send: (api) =>
      api.get<{ data: SupportCategory[] }>(
        `${endpoints.jiraOptionsUrl}?product=${encodeURIComponent(product)}`,
      ),
    success: ({ data }) => ({
      type: zendeskConstants.SUCCESS_GET_CATEGORIES,
      payload: { categories: data.data },
    }),
    failure: zendeskConstants.FAILURE_GET_CATEGORIES,
  });

export interface Ticket {
  subject: string;
  description: string;
  category: string;
  /** One image as a data URL, or null for none. */
  attach: [string | null];
}

export const sendTicket =
  (ticket: Ticket, product = WALLET): AppThunk<Promise<LoadOutcome>> =>
  async (dispatch) => {
    const outcome = await dispatch(
      load({
        request: zendeskConstants.REQUEST_SEND_TICKET,
        send: (api) => api.post(endpoints.jiraTicketUrl, { ...ticket, product }),
        success: zendeskConstants.SUCCESS_SEND_TICKET,
        failure: zendeskConstants.FAILURE_SEND_TICKET,
        changes: { messageKey: 'unknown_outcome_of_ticket' },
      }),
    );
    if (outcome.status === 'refused') host.showToast(i18n.t('zendesk_send_ticket_toast_error'));
    return outcome;
  };
