import { useExclusivePress } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Keyboard } from 'react-native';
import { useStore } from 'react-redux';
import { getRouteKeyBelowLock, useRouteParams } from '@/app/shared/navigation';
import { hideMinorToast, showToast } from '@/app/shared/toast';
import { stripSeparators } from '@/lib/core/digits';
import { validateZeltoCardPinLength } from '@/lib/core/formValidators';
import { cardActions } from '@/money/card/cardActions';
import { showZeltoCardError } from '@/money/card/cardError';
import { orderedCardSelector } from '@/money/card/cardStates';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

/** State of a PIN field. The field is masked, so text that can't become a PIN is ignored. */
function usePin() {
  const [pin, setPin] = useState('');
  const handleChangeText = (text: string) => {
    const digits = stripSeparators(text);
    if (/^\d{0,4}$/.test(digits)) setPin(digits);
  };
  return [pin, handleChangeText] as const;
}

/** State of the screen on which a PIN is typed twice, to activate a card or to change its PIN. */
export function useController() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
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
    // No stored card waits for its activation, so the stored cards are out of date and are loaded again.
    dispatch(showZeltoCardError({}));
    await dispatch(cardActions.loadCard());
    return undefined;
  };

  const { run: onPressNext } = useExclusivePress(async () => {
    Keyboard.dismiss();
    hideMinorToast();
    const screen = getRouteKeyBelowLock();
    setLoading(true);
    const outcome = await (isCreatePin
      ? activate()
      : dispatch(cardActions.cardChangePin(pinNew, isRecovery)));
    setLoading(false);
    if (outcome?.status !== 'done') return;
    setShowModal(true);
    const hasLeft = getRouteKeyBelowLock() !== screen;
    if (hasLeft)
      showToast(t(isCreatePin ? 'zelto_card_create_pin_title_modal' : 'zelto_card_change_pin_title_modal'));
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
