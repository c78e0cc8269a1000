import { useTranslation } from 'react-i18next';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { logCardEvent, ZeltoCardEvents } from './cardEvents';

const SUPPORT_FORM = 'SupportSubmitTicket';

/** Returns a function that opens the Support form for card problems. Undefined if there is no form. */
export function useCardSupportForm(): (() => void) | undefined {
  const { t } = useTranslation();
  if (!isScreenAvailable(SUPPORT_FORM)) return undefined;

  return () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_REPORT);
    openRoute({
      name: SUPPORT_FORM,
      params: {
        subject: t('zelto_card_report_category_credit_card_subject'),
        categoryLabel: 'Zelto Card',
        showInputCategory: false,
      },
    });
  };
}
