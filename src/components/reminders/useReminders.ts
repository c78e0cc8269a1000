import { useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useDispatch, useSelector } from 'react-redux';
import { closeReminder, setCloseReminderStatus } from '@/api/actions/remindersActions';
import { countChange } from '@/api/changeCount';
import { resolvePath } from '@/app/shared/links';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import type { Drawing } from '@/assets/drawings/drawing';
import { ReminderAlert, ReminderRejected, ReminderWatch } from '@/assets/drawings/statusIcons';
import { kycSchemas } from '@/lib/core/basics';
import { validationUtils } from '@/lib/core/validationUtils';
import { identity } from '@/money/readings/identityReading';
import { validationConstants } from '@/store/constants/validationConstants';
import type { RootState } from '@/store/rootReducer';
import { balanceSelector, userAccountSelector } from '@/store/selectors';
import type { Reminder } from '@/store/slices/reminders';
import { closeSurplus } from './closedReminders';

interface ReminderInfo {
  text: string;
  /** The call to action after the text. */
  LinkText?: string;
  /** "primary" or a colour; the call to action doesn't show without one. */
  color?: string;
  /** Nothing when what it asks for can't be done here: then it only tells. */
  link?: () => void;
  borderColor: string;
  backgroundColor: string;
  Icon: Drawing;
  /** The user may dismiss it. */
  close?: () => void;
}

const icons: Readonly<Record<string, Drawing>> = { ReminderAlert, ReminderRejected, ReminderWatch };

const withFullStop = (text: string) => (/[.!?…]$/.test(text) ? text : `${text}.`);

/** The banner about the account's validation, and what its choice found outdated in the store. */
function useValidationBanner() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const dispatch = useDispatch();
  const account = useSelector((state: RootState) => state.account);
  const validation = useSelector((state: RootState) => state.validation);
  const balance = useSelector(balanceSelector);
  const closed = useSelector((state: RootState) => state.reminders.closeReminderStatus);
  // Before that is known nobody is sent into a new check.
  const isKnown = useSelector((state: RootState) => identity.stateOf(state) === 'known');
  const { banner, outdated } = isKnown
    ? validationUtils.getBannerParams({
        account,
        balance,
        validation,
        closed,
        theme,
        t: (key, params) => t(key, params ?? {}),
      })
    : {};

  const reopens = outdated?.closeReminderStatus === false;
  const isOver = outdated?.timeOfCompleted === 0;
  useEffect(() => {
    if (reopens) dispatch(setCloseReminderStatus(false));
  }, [dispatch, reopens]);
  useEffect(() => {
    if (isOver) dispatch({ type: validationConstants.SET_TIME_OF_COMPLETED, payload: { time: 0 } });
  }, [dispatch, isOver]);

  if (!banner) return undefined;
  const { Icon, link, canClose, ...look } = banner;
  return {
    ...look,
    Icon: icons[Icon] ?? ReminderAlert,
    link: isOffered(link.route) ? () => openRoute({ name: link.route, params: link.params }) : undefined,
    close: canClose ? () => dispatch(setCloseReminderStatus(true)) : undefined,
  };
}

/** The one reminder that the home shows: about the validation, the second factor, or from the server. */
export function useReminders(): { reminderInfo?: ReminderInfo } {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const banner = useValidationBanner();
  const { account, user } = useSelector(userAccountSelector);
  const list = useSelector((state: RootState) => state.reminders.data);
  // A list that is loaded anew tells itself what is still open.
  const [closed, setClosed] = useState<readonly Reminder[]>();

  // What is known of them stays so while it can't be read again.
  const needsFactor =
    account?.validation_level === kycSchemas.MAX_VALIDATION_LEVEL && user?.is_two_factor_enabled === false;
  const showsServers = !banner && !needsFactor;
  useEffect(() => {
    if (showsServers && list) closeSurplus(list);
  }, [showsServers, list]);

  if (banner) return { reminderInfo: banner };
  const look = {
    color: 'primary',
    borderColor: theme.stroke.primary,
    backgroundColor: theme.bg.primaryLight,
    Icon: ReminderAlert,
  };
  if (needsFactor) {
    const link = () => openRoute({ name: 'ListMethods2fa' });
    return { reminderInfo: { ...look, text: t('config_your_2fa'), LinkText: t('config'), link } };
  }
  const [first] = list ?? [];
  if (!list || !first || closed === list) return {};
  const destination = resolvePath(first.deep_link ?? '');
  return {
    reminderInfo: {
      ...look,
      text: withFullStop(first.description),
      LinkText: t('cashIn_reminder_title_link'),
      link: destination && (() => openRoute(destination)),
      close: () => {
        setClosed(list);
        // The response layer has told the user of a failure; the next list brings the reminder back.
        closeReminder(first.id).then(
          () => countChange(),
          () => undefined,
        );
      },
    },
  };
}
