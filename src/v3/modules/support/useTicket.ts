import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getCategories, sendTicket } from '@/api/actions/zendeskActions';
import { useRouteParams } from '@/app/shared/navigation';
import { useInnerSteps } from '@/components/useInnerSteps';
import type { PickedPhoto } from '@/platform/photoPicker';
import { setAskingPermission } from '@/store/appActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { createTicket, getCategoryLevels, isComplete, type TicketForm, withChoice } from './ticketModel';

/** State of a message to Support, from typing it to its confirmation. */
export function useTicket() {
  const dispatch = useAppDispatch();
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
  /** Whether a selected image is being read, which takes a moment. */
  const [isReadingImage, setReadingImage] = useState(false);
  const [isLoadError, setLoadError] = useState(false);
  const [isSending, setSending] = useState(false);
  /** State of the dialog that confirms the message. Undefined until the message has been sent. */
  const [confirmation, setConfirmation] = useState<'open' | 'closed'>();
  const [isLeaveDialogOpen, setLeaveDialogOpen] = useState(false);

  const loadCategories = async () => {
    setLoadError(false);
    const { status } = await dispatch(getCategories());
    setLoadError(status === 'refused' || status === 'unknown');
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: loaded once, when the screen opens.
  useEffect(() => {
    loadCategories();
  }, []);

  const hasChanges = form.description.trim() !== '' || form.subject !== subject || Boolean(form.image);
  const hasUnsentChanges = hasChanges && !confirmation;
  const { leave } = useInnerSteps({
    steps: hasUnsentChanges ? 1 : 0,
    back: () => setLeaveDialogOpen(true),
    isBusy: isSending,
  });

  const levels = getCategoryLevels(categories, form.path);
  const updateForm = (changes: Partial<TicketForm>) => setForm((current) => ({ ...current, ...changes }));
  return {
    form,
    /**
     * The lists of categories to choose from. If `showInputCategory` is false, the first list is left out,
     * because the caller has already chosen the main category.
     */
    categoryPickers: levels
      .map((options, level) => ({ level, options, value: form.path[level] ?? '' }))
      .filter(({ level }) => level > 0 || showInputCategory),
    selectCategory: (level: number, value: string) =>
      updateForm({ path: withChoice(form.path, level, value) }),
    changeText: (field: 'subject' | 'description', text: string) => updateForm({ [field]: text }),
    startReadingImage: () => setReadingImage(true),
    attach: (image: PickedPhoto) => {
      setReadingImage(false);
      updateForm({ image });
    },
    setAskingPermission: (isAsking: boolean) => {
      // Also called if the image couldn't be read.
      setReadingImage(false);
      dispatch(setAskingPermission(isAsking));
    },
    /** Whether the customer can't select a category, because loading the categories failed. */
    isCategoriesError: isLoadError && categories.length === 0 && showInputCategory,
    loadCategories,
    canSend: isComplete(form, categories) && !isReadingImage && !isSending && !confirmation,
    isSending,
    send: async () => {
      setSending(true);
      const { status } = await dispatch(sendTicket(createTicket(form)));
      setSending(false);
      if (status === 'done') setConfirmation('open');
    },
    isConfirmationOpen: confirmation === 'open',
    closeConfirmation: () => setConfirmation('closed'),
    isLeaveDialogOpen,
    closeLeaveDialog: () => setLeaveDialogOpen(false),
    leave,
  };
}
