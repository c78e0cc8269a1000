import { useTranslation } from 'react-i18next';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { findLimit, getRemainingLimits } from './limitsModel';

const ALERTS = {
  none: { status: 'Error', titleKey: 'remaining_limit_alert_title_error' },
  little: { status: 'Info', titleKey: 'remaining_limit_alert_title_warning' },
} as const;

/**
 * Returns an alert if a limit of an operation is used up, or nearly. The status "Error" means that the
 * operation can't go on.
 */
export function useRemainingLimitsAlert({ gateway, action }: { gateway: string; action: string }) {
  const { t } = useTranslation();
  const remainingLimits = useSelector(({ limits }: RootState) =>
    getRemainingLimits(findLimit(limits.data, gateway, action)),
  );
  if (remainingLimits === 'enough') {
    return { alertTypeData: { status: 'Default' as const, title: '', show: false, showAction: false } };
  }
  const { status, titleKey } = ALERTS[remainingLimits];
  const actionText = t('remaining_limit_alert_action_text');
  return { alertTypeData: { status, title: t(titleKey), show: true, showAction: true, actionText } };
}
