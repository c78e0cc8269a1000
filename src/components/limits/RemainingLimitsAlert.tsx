import { Alert } from '@zelto/norvela';
import { openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { useRemainingLimitsAlert } from '@/money/limits/useRemainingLimitsAlert';

/** Alert above an amount field. It is rendered only if the customer has used up a limit, or nearly so. */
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
      showAction={showAction && isScreenAvailable('Limits')}
      actionName={actionText}
      onPressAction={() => openRoute({ name: 'Limits' })}
    />
  );
}
