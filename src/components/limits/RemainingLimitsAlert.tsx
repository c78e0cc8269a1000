import { Alert } from '@zelto/norvela';
import { openRoute } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { useRemainingLimitsAlert } from '@/money/limits/useRemainingLimitsAlert';

/** Alert above an amount field if a limit is used up, or nearly. Otherwise nothing is rendered. */
export function RemainingLimitsAlert(operation: { gateway: string; action: string }) {
  const { alertTypeData } = useRemainingLimitsAlert(operation);
  const { show, status, title, showAction, actionText } = alertTypeData;
  if (!show) return null;
  return (
    <Alert
      hideClose
      widthAlert="100%"
      alertType={status}
      titleText={title}
      numberOfLinesForTitle={2}
      showAction={showAction && isOffered('Limits')}
      actionName={actionText}
      onPressAction={() => openRoute({ name: 'Limits' })}
    />
  );
}
