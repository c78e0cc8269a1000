import { getToastNorvela } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import type { AppThunk } from '@/store/store';

/** The response layer says nothing to this: the customer's answers are being looked at already. */
const NOTHING_TO_START = 'Cant start a new validation.';

/** Says so in its place, when that is why no validation has begun. */
export const tellNothingToStart =
  (started: object): AppThunk =>
  (dispatch) => {
    if ('detail' in started && started.detail === NOTHING_TO_START)
      dispatch(getToastNorvela(dispatch, { textToast: i18n.t('validation_processing_subtitle') }));
  };
