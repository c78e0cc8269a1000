import { getPendingReview } from '@/api/actions/rateAppActions';
import { getRemoteValueBoolean, refreshConfig } from '@/platform/remoteConfiguration';
import { remoteKeys } from '@/store/constants/remoteNames';
import { store } from '@/store/store';

/** Asks for a rating if the remote configuration allows it and the back end says that one is due. */
export async function checkInAppRating(): Promise<void> {
  await refreshConfig();
  if (getRemoteValueBoolean(remoteKeys.RC_IN_APP_RATING)) await store.dispatch(getPendingReview());
}
