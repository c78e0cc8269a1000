import { useTranslation } from 'react-i18next';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { Congrats, NO_BUTTON } from '@/components/results/Congrats';
import { usePaymentOutcome } from '@/money/creation/usePaymentOutcome';

/** Result screen of a transfer between the wallet and the trading account. */
export default function ZeltoTradeTransferFeedback() {
  const { t } = useTranslation();
  const { outcome = 'unknown' } = useRouteParams('ZeltoTradeTransferFeedback') ?? {};
  const resolvedOutcome = usePaymentOutcome(outcome === 'unknown');
  const button = (text: string, onPress: () => void) => ({
    show: true,
    text,
    onPress,
    testID: 'btn-trade-transfer-screen',
  });
  const openTransfer = () => navigationService.navigate('ZeltoTradeTransfer');
  const { goHome } = navigationService;

  if (outcome === 'done' || resolvedOutcome?.isCompleted) {
    return (
      <Congrats
        status="SUCCESS"
        title={t('zeltotrade_transfer_feedback_success_title')}
        subtitle={t('zeltotrade_transfer_feedback_success_message')}
        primaryButton={button(t('zeltotrade_transfer_feedback_success_primary_button'), goHome)}
        secondaryButton={button(t('zeltotrade_transfer_feedback_success_secondary_button'), openTransfer)}
        tertiaryButton={NO_BUTTON}
      />
    );
  }
  if (outcome === 'refused') {
    return (
      <Congrats
        status="ERROR"
        title={t('zeltotrade_transfer_feedback_error_title')}
        subtitle={t('zeltotrade_transfer_feedback_error_message')}
        primaryButton={button(t('zeltotrade_transfer_feedback_error_primary_button'), openTransfer)}
        secondaryButton={button(t('zeltotrade_transfer_feedback_error_secondary_button'), goHome)}
        tertiaryButton={NO_BUTTON}
      />
    );
  }
  // The money may have moved, so no button offers another transfer. The customer checks the balances first.
  return (
    <Congrats
      status="PENDING"
      title={resolvedOutcome?.title ?? t('unknown_outcome_title')}
      subtitle={resolvedOutcome?.advice ?? t('unknown_outcome_of_money')}
      primaryButton={button(t('zeltotrade_navigation_my_balance_title'), () =>
        navigationService.navigate('ZeltoTradeBalances'),
      )}
      secondaryButton={button(t('zeltotrade_transfer_feedback_error_secondary_button'), goHome)}
      tertiaryButton={NO_BUTTON}
    />
  );
}
