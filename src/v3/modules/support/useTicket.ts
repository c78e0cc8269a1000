import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getCategories, sendTicket } from '@/api/actions/zendeskActions';
import { useRouteParams } from '@/app/shared/navigation';
import { useInnerSteps } from '@/components/useInnerSteps';
import type { PickedPhoto } from '@/platform/photoPicker';
import { setAskingPermission } from '@/store/appActions';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { categoryLevels, isComplete, type TicketForm, ticketOf, withChoice } from './ticketModel';

/** State of a message to Support, from typing it to its confirmation. */
export function useTicket() {
  const dispatch = useDispatch<AppDispatch>();
  const {
    subject = '',
    categoryLabel,
    showInputCategory = true,
  } = useRouteParams('SupportSubmitTicket') ?? {};
  const categories = useSelector((state: RootState) => state.zendesk.categories);
  const [form, setForm] = useState<TicketForm>({
    subject,
    description: '',
    path: categoryLabel ? [categoryLabel] : [],
  });
  /** Whether a chosen photo is being read, which takes a moment. */
  const [isLoading, setReading] = useState(false);
  const [areMissing, setMissing] = useState(false);
  const [isSending, setSending] = useState(false);
  /**
   * Set once the back end has received the message: 'told' while the confirmation is open, 'read' after it.
   */
  const [arrival, setArrival] = useState<'told' | 'read'>();
  const [asksToLeave, setAsksToLeave] = useState(false);

  const loadCategories = async () => {
    setMissing(false);
    const { status } = await dispatch(getCategories());
    setMissing(status === 'refused' || status === 'unknown');
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: loaded once, when the screen opens.
  useEffect(() => {
    loadCategories();
  }, []);

  const hasWritten = form.description.trim() !== '' || form.subject !== subject || Boolean(form.image);
  const { leave } = useInnerSteps({
    steps: hasWritten && !arrival ? 1 : 0,
    back: () => setAsksToLeave(true),
    isBusy: isSending,
  });

  const levels = categoryLevels(categories, form.path);
  const change = (changed: Partial<TicketForm>) => setForm((written) => ({ ...written, ...changed }));
  return {
    form,
    /**
     * The lists of categories to choose from. If `showInputCategory` is false, the first list is left out,
     * because the caller has already chosen the main category.
     */
    pickers: levels
      .map((options, level) => ({ level, options, value: form.path[level] ?? '' }))
      .filter(({ level }) => level > 0 || showInputCategory),
    choose: (level: number, value: string) => change({ path: withChoice(form.path, level, value) }),
    write: (field: 'subject' | 'description', text: string) => change({ [field]: text }),
    awaitImage: () => setReading(true),
    attach: (image: PickedPhoto) => {
      setReading(false);
      change({ image });
    },
    setAskingPermission: (isAsking: boolean) => {
      setReading(false);
      dispatch(setAskingPermission(isAsking));
    },
    /** Whether the categories couldn't be loaded, so that the customer needs a retry to choose one. */
    areCategoriesMissing: areMissing && categories.length === 0 && showInputCategory,
    loadCategories,
    canSend: isComplete(form, categories) && !isLoading && !isSending && !arrival,
    isSending,
    send: async () => {
      setSending(true);
      const { status } = await dispatch(sendTicket(ticketOf(form)));
      setSending(false);
      if (status === 'done') setArrival('told');
    },
    isSent: arrival === 'told',
    closeConfirmation: () => setArrival('read'),
    asksToLeave,
    stay: () => setAsksToLeave(false),
    leave,
  };
}
