import { useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import { closeReminder, setCloseReminderStatus } from '@/api/actions/remindersActions';
import { markRequestsOutdated } from '@/api/outdatedRequests';
import { resolvePath } from '@/app/shared/links';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import type { Drawing } from '@/assets/drawings/drawing';
import { ReminderAlert, ReminderRejected, ReminderWatch } from '@/assets/drawings/statusIcons';
import { getBannerParams } from '@/lib/core/identityCheckBanner';
import { kycSchemas } from '@/lib/core/identityCheckStatus';
import { identityResource } from '@/money/resources/identityResource';
import { validationConstants } from '@/store/constants/validationConstants';
import type { RootState } from '@/store/rootReducer';
import { balanceSelector, userAccountSelector } from '@/store/selectors';
import type { Reminder } from '@/store/slices/reminders';
import { useAppDispatch } from '@/store/useAppDispatch';
import { closeSurplusReminders } from './closedReminders';

interface ReminderInfo {
  text: string;
  /** The call to action after the text. */
  LinkText?: string;
  /** Colour of the call to action, or "primary". Without it, the call to action isn't shown. */
  color?: string;
  /** Opens the reminder's screen. Undefined if that screen isn't available: then only the text is shown. */
  link?: () => void;
  borderColor: string;
  backgroundColor: string;
  Icon: Drawing;
  /** Undefined if the user can't dismiss the reminder. */
  close?: () => void;
}

const icons: Readonly<Record<string, Drawing>> = { ReminderAlert, ReminderRejected, ReminderWatch };

const withFullStop = (text: string) => (/[.!?…]$/.test(text) ? text : `${text}.`);

/** Returns the banner about the identity check, and resets values in the store that have become outdated. */
function useValidationBanner() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const dispatch = useAppDispatch();
  const account = useSelector((state: RootState) => state.account);
  const validation = useSelector((state: RootState) => state.validation);
  const balance = useSelector(balanceSelector);
  const isBannerClosed = useSelector((state: RootState) => state.reminders.closeReminderStatus);
  // The banner could lead into a new identity check, so it waits until the state of the last one is known.
  const isLoaded = useSelector((state: RootState) => identityResource.selectState(state) === 'success');
  const { banner, outdated: outdatedValues } = isLoaded
    ? getBannerParams({
        account,
        balance,
        validation,
        closed: isBannerClosed,
        theme,
        t: (key, params) => t(key, params ?? {}),
      })
    : {};

  const shouldReopenBanner = outdatedValues?.closeReminderStatus === false;
  const shouldResetCompletionTime = outdatedValues?.timeOfCompleted === 0;
  useEffect(() => {
    if (shouldReopenBanner) dispatch(setCloseReminderStatus(false));
  }, [dispatch, shouldReopenBanner]);
  useEffect(() => {
    if (shouldResetCompletionTime)
      dispatch({ type: validationConstants.SET_TIME_OF_COMPLETED, payload: { time: 0 } });
  }, [dispatch, shouldResetCompletionTime]);

  if (!banner) return undefined;
  const { Icon: iconName, link, canClose, ...content } = banner;
  return {
    ...content,
    Icon: icons[iconName] ?? ReminderAlert,
    link: isScreenAvailable(link.route)
      ? () => openRoute({ name: link.route, params: link.params })
      : undefined,
    close: canClose ? () => dispatch(setCloseReminderStatus(true)) : undefined,
  };
}

/** Returns the home screen's reminder: about the identity check, the second factor, or from the back end. */
export function useReminders(): { reminderInfo?: ReminderInfo } {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const banner = useValidationBanner();
  const { account, user } = useSelector(userAccountSelector);
  const reminders = useSelector((state: RootState) => state.reminders.data);
  // The list whose first reminder the customer has closed. The next loaded list won't contain that reminder.
  const [closedList, setClosedList] = useState<readonly Reminder[]>();

  // If the account or the user can't be loaded again, the last known data is used.
  const needsSecondFactor =
    account?.validation_level === kycSchemas.MAX_VALIDATION_LEVEL && user?.is_two_factor_enabled === false;
  const showsBackendReminder = !banner && !needsSecondFactor;
  useEffect(() => {
    if (showsBackendReminder && reminders) closeSurplusReminders(reminders);
  }, [showsBackendReminder, reminders]);

  if (banner) return { reminderInfo: banner };

  const appearance = {
    color: 'primary',
    borderColor: theme.stroke.primary,
    backgroundColor: theme.bg.primaryLight,
    Icon: ReminderAlert,
  };
  if (needsSecondFactor) {
    const link = () => openRoute({ name: 'ListMethods2fa' });
    return { reminderInfo: { ...appearance, text: t('config_your_2fa'), LinkText: t('config'), link } };
  }

  const [reminder] = reminders ?? [];
  if (!reminders || !reminder || closedList === reminders) return {};

  const destination = resolvePath(reminder.deep_link ?? '');
  const handleClose = () => {
    setClosedList(reminders);
    // The response layer has already reported a failure. The reminder is then shown again when the list is
    // next loaded.
    closeReminder(reminder.id).then(
      () => markRequestsOutdated(),
      () => undefined,
    );
  };
  return {
    reminderInfo: {
      ...appearance,
      text: withFullStop(reminder.description),
      LinkText: t('cashIn_reminder_title_link'),
      link: destination && (() => openRoute(destination)),
      close: handleClose,
    },
  };
}
