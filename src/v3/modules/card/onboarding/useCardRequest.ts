import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { navigationService } from '@/app/shared/navigation';
import { requireValidation } from '@/app/shared/validationPrompt';
import { cardActions } from '@/money/card/cardActions';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useUserCardDataValidation } from '../personalData/useUserCardDataValidation';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';

/** Further presses on the button are ignored this long, or until the customer returns to the screen. */
const GUARD_MS = 10_000;

/**
 * Handles the customer's request to join the card service: the terms, the identity check and the correction
 * of invalid personal data.
 */
export function useCardRequest() {
  const dispatch = useAppDispatch();
  const { someFormatIsInvalid } = useUserCardDataValidation();
  const [areTermsAccepted, setTermsAccepted] = useState(false);
  const [isCreating, setCreating] = useState(false);
  /** Timer that runs while further presses on the button are ignored. */
  const guardTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const store = useStore<RootState>();
  /** Whether the customer has been sent to the screen for correcting the personal data. */
  const hasOpenedCorrection = useRef(false);

  const releaseGuard = () => {
    clearTimeout(guardTimer.current);
    guardTimer.current = undefined;
  };
  useEffect(() => () => clearTimeout(guardTimer.current), []);

  useFocusEffect(() => {
    releaseGuard();
    logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_WELCOME);
    // Corrections are kept only if sending them has failed. Otherwise the customer has left without sending
    // them, and the form is reset to the account's data.
    if (store.getState().card.createUser.error === false) hasOpenedCorrection.current = false;
    if (!hasOpenedCorrection.current) dispatch(cardActions.initializeUpdateDataForm());
  });

  const join = async () => {
    if (someFormatIsInvalid || hasOpenedCorrection.current) {
      hasOpenedCorrection.current = true;
      navigationService.navigate('ModalInvalidDataCard');
    } else {
      setCreating(true);
      await dispatch(cardActions.createUser());
      setCreating(false);
    }
  };

  return {
    areTermsAccepted,
    isCreating,
    toggleTerms: () => {
      logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_WELCOME_ACCEPT_TYC);
      setTermsAccepted(!areTermsAccepted);
    },
    request: () => {
      if (guardTimer.current !== undefined) return;
      guardTimer.current = setTimeout(releaseGuard, GUARD_MS);
      logCardEvent(ZeltoCardEvents.SELECT_CARD_WELCOME_CONTINUE);
      dispatch(requireValidation('full', join, 'zelto_card_onboarding_button'));
    },
  };
}
