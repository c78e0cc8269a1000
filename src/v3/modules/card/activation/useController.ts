import { useOnce } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { useRouteParams } from '@/app/shared/navigation';
import { hideToastNorvela } from '@/app/shared/toast';
import { plainDigits } from '@/lib/core/digits';
import { validateZeltoCardPinLength } from '@/lib/core/validators';
import { cardActions } from '@/money/card/cardActions';
import { showZeltoCardError } from '@/money/card/cardError';
import { orderedCardSelector } from '@/money/card/cardStates';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';

/** A PIN as it is typed. What can't become one is never taken: nobody sees what stands in the field. */
function usePin() {
  const [pin, setPin] = useState('');
  const type = (text: string) => {
    const digits = plainDigits(text);
    if (/^\d{0,4}$/.test(digits)) setPin(digits);
  };
  return [pin, type] as const;
}

/** The PIN of a card, typed twice: the first one of a card that is being activated, or a new one. */
export function useController() {
  const { t } = useTranslation();
  const dispatch = useDispatch<AppDispatch>();
  const { isCreatePin = false, isRecovery = false, code = '' } = useRouteParams('ChangePinZeltoCard') ?? {};
  const store = useStore<RootState>();
  const [pinNew, setPinNew] = usePin();
  const [pinRepeat, setPinRepeat] = usePin();
  const [loading, setLoading] = useState(false);
  const [showModal, setShowModal] = useState(false);

  const hasErrorNew = validateZeltoCardPinLength(pinNew, t('zelto_card_four_numbers_badge')) !== undefined;
  const hasErrorRepeat = pinRepeat === '' || pinRepeat !== pinNew;

  const activate = async () => {
    const card = orderedCardSelector(store.getState());
    if (card) {
      const body = { card_id: card.id, last_four_digits: code, new_card_pin: pinNew };
      return dispatch(cardActions.activateCard(body));
    }
    // What was known of the customer's cards was wrong.
    dispatch(showZeltoCardError({}));
    await dispatch(cardActions.loadCard());
    return undefined;
  };
  const { run: onPressNext } = useOnce(async () => {
    Keyboard.dismiss();
    dispatch(hideToastNorvela());
    setLoading(true);
    const outcome = await (isCreatePin
      ? activate()
      : dispatch(cardActions.cardChangePin(pinNew, isRecovery)));
    setLoading(false);
    if (outcome?.ended === 'done') setShowModal(true);
  });

  return {
    isCreatePin,
    pinNew,
    pinRepeat,
    setPinNew,
    setPinRepeat,
    hasErrorNew,
    hasErrorRepeat,
    ok: !hasErrorNew,
    loading,
    showModal,
    setShowModal,
    onPressNext,
  };
}
