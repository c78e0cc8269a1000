import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { getResponseOrFailure } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { createLogoutCheck } from '@/api/userEpoch';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { FeatureSection, useFeatures } from '@/app/shared/useFeatures';
import { getTycCode, TycDataType } from '@/lib/core/terms';
import { pendingTermsSelector } from '@/money/terms/useTerms';
import { getRemoteValueBoolean } from '@/platform/remoteConfiguration';
import { accountCountrySelector, accountDataSelector } from '@/store/selectors';
import {
  type QuessaExecutiveResponse,
  setQuessaExecutiveFailure,
  setQuessaExecutiveRequest,
  setQuessaExecutiveSuccess,
} from '@/store/slices/quessa';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useHomePrompt } from './useHomePrompt';

const PREMIUM_ONBOARDING = 'QuessaOnboarding';
const CONVERSION_OFFER = 'AutomaticConversion';
const PREMIUM_OFFER_DELAY_MS = 500;
const CONVERSION_OFFER_DELAY_MS = 400;

/** Loads the contact person of a customer in the premium programme. */
const fetchQuessaExecutive = (): AppThunk<Promise<void>> => async (dispatch) => {
  const hasLoggedOut = createLogoutCheck();
  dispatch(setQuessaExecutiveRequest());
  const response = await getResponseOrFailure(async () => {
    const api = await createApi(BACKGROUND_REQUEST);
    return api.get<QuessaExecutiveResponse>(endpoints.quessaExecutiveUrl);
  });
  if (hasLoggedOut()) return;
  dispatch(
    response instanceof ApiFailure ? setQuessaExecutiveFailure() : setQuessaExecutiveSuccess(response.data),
  );
};

/**
 * Opens the offer of the premium programme, or of the automatic conversion of deposits, if the customer has
 * yet to accept its terms. The premium offer opens again whenever the list of terms is reloaded. The
 * conversion offer opens only once, since customers can leave it without accepting only if accepting has
 * failed. While premium terms are pending, the conversion isn't offered.
 */
export function usePendingTermsOffers(isAtHome: boolean): void {
  const dispatch = useAppDispatch();
  const country = useSelector(accountCountrySelector);
  const isPremium = useSelector(accountDataSelector)?.is_otc_account ?? false;
  const { isSectionEnabled } = useFeatures();
  const premiumCode = getTycCode({ tycDataType: TycDataType.Quessa });
  const premiumTerms = useSelector(pendingTermsSelector(premiumCode));
  const conversionCode = getTycCode({ tycDataType: TycDataType.TycConversion, country });
  const conversionTerms = useSelector(pendingTermsSelector(conversionCode));

  useEffect(() => {
    if (isPremium) dispatch(fetchQuessaExecutive());
  }, [isPremium, dispatch]);

  const canOfferPremium = isPremium && isScreenAvailable(PREMIUM_ONBOARDING);
  useHomePrompt({
    isAtHome,
    trigger: canOfferPremium && premiumTerms,
    delayMs: PREMIUM_OFFER_DELAY_MS,
    show: () => openRoute({ name: PREMIUM_ONBOARDING }),
  });

  const isConversionEnabled =
    getRemoteValueBoolean('ux_modal_enabled') && isSectionEnabled(FeatureSection.DEPOSIT_CONVERSION);
  const canOfferConversion = !premiumTerms && isConversionEnabled && isScreenAvailable(CONVERSION_OFFER);
  useHomePrompt({
    isAtHome,
    trigger: canOfferConversion && conversionTerms?.id,
    delayMs: CONVERSION_OFFER_DELAY_MS,
    show: () => {
      if (conversionTerms) openRoute({ name: CONVERSION_OFFER, params: { tyc: conversionTerms } });
    },
  });
}
