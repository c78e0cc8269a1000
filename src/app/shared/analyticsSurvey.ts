import { i18n } from '@/i18n/i18n';
import { getRemoteValueBoolean } from '@/platform/remoteConfiguration';
import { showSurvey } from '@/platform/survey';
import { remoteKeys } from '@/store/constants/remoteNames';
import type { AccountSliceState } from '@/store/slices/account';
import type { UserState } from '@/store/slices/user';

/** Asks customers now and then how they like the product, if the remote configuration enables it. */
export async function setupWootric({ account, user }: { account: AccountSliceState; user: UserState }) {
  if (!getRemoteValueBoolean(remoteKeys.WOOTRIC_ENABLED)) return;
  const { username, country } = account.data;
  const productName = i18n.t('wootric_product_name');
  try {
    await showSurvey({
      email: username ?? undefined,
      createdAt: Date.parse(user.data?.date_joined ?? ''),
      externalId: user.data?.user_uuid,
      properties: { product: productName, country: country ?? undefined },
      firstSurvey: 5,
      showOptOut: false,
      language: i18n.language?.toUpperCase() || 'EN',
      productName,
      audience: i18n.t('wootric_a_friend'),
    });
  } catch {
    // A survey that fails is skipped.
  }
}
