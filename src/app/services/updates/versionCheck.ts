import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { createRequestConfig } from '@/api/request/APIConfig';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';
import {
  ForceUpdateTypes,
  setAppNeedUpdateForce,
  setAppUpToDateFalse,
  setAppUpToDateTrue,
  setForceUpdateFailure,
} from '@/store/slices/forceUpdate';
import type { AppThunk } from '@/store/store';

interface VersionResponse {
  data?: { need_update?: boolean; force?: boolean };
}

/** An optional update needs `force: false`, a forced one `force: true`. Anything else means no update. */
function createUpdateAction({ need_update, force }: NonNullable<VersionResponse['data']> = {}) {
  if (force === true) return setAppNeedUpdateForce();
  return need_update && force === false ? setAppUpToDateFalse() : setAppUpToDateTrue();
}

/** Asks the back end whether this version must or can be updated. */
export const fetchForceUpdate = (): AppThunk<Promise<void>> => async (dispatch) => {
  const outcome = await dispatch(
    load({
      request: ForceUpdateTypes.APP_UP_TO_DATE_REQUEST,
      send: (api) => api.get<VersionResponse>(endpoints.mobileVersion),
      success: ({ data }) => createUpdateAction(data.data),
      failure: () => setForceUpdateFailure(),
      // Sent without a session, so that an expired one doesn't matter.
      config: () => createRequestConfig(),
      handleErrors: false,
      forceFetch: true,
      survivesLogout: true,
    }),
  );
  if (outcome?.type === ForceUpdateTypes.APP_UP_TO_DATE_FAILURE) showToast(i18n.t('alert_500_error'));
};
