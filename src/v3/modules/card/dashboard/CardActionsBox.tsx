import { BalancesModule, type ButtonIcon, NorvelaSvg, type NorvelaSvgName } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { navigationService } from '@/app/shared/navigation';
import { CardDetailRow } from '@/components/card/CardDetailRow';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { UNKNOWN } from '@/money/amounts';
import { formatCardBalance, formatFiatText } from '@/money/card/amounts';
import { cardActions } from '@/money/card/cardActions';
import { useCardState } from '@/money/card/cardData';
import type { MainCardState } from '@/money/card/cardStates';
import { useAppDispatch } from '@/store/useAppDispatch';
import { DashboardBlock } from '../components/DashboardBlock';
import { useZeltoCardCurrency } from '../currency/useZeltoCardCurrency';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';

/** Returns a function that renders the icon in the button's size and colour. */
const icon =
  (name: NorvelaSvgName): ButtonIcon =>
  (size, fill) => <NorvelaSvg name={name} width={size} height={size} color={{ fill }} />;

/** Returns the icon and text of the button that freezes or unfreezes the card. */
function useGetPauseItems(state: MainCardState) {
  const { t } = useTranslation();
  return state === 'PAUSED'
    ? {
        getPauseIcon: 'PlayCircle' as const,
        getPauseText: t('zelto_card_dashboard_play_button_new'),
        buttontestID: 'btn-unpause',
      }
    : {
        getPauseIcon: 'PauseCircle' as const,
        getPauseText: t('zelto_card_dashboard_pause_button_new'),
        buttontestID: 'btn-pause',
      };
}

/** Dashboard block with the card's available balance, the card itself and its actions. */
export function CardActionsBox() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { mainCardState, mainCardType, isBlocked } = useCardState();
  const { getPauseIcon, getPauseText, buttontestID } = useGetPauseItems(mainCardState);
  const { selectedCurrencyData, localCurrency, areBalancesLoaded } = useZeltoCardCurrency();
  const formatFiat = useFormatter(formatFiatText);
  const formatBalance = useFormatter(formatCardBalance);

  const missingBalance = areBalancesLoaded ? formatFiat(0, localCurrency) : UNKNOWN;
  const { amount, value } = selectedCurrencyData
    ? formatBalance(selectedCurrencyData, localCurrency)
    : { amount: missingBalance };
  const isPaused = mainCardState === 'PAUSED';

  const handleShowData = () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_VIEW_DATA);
    dispatch(cardActions.getCardDetails());
    navigationService.navigate('ShowDataCard');
  };
  const handleTogglePause = () => {
    logCardEvent(isPaused ? ZeltoCardEvents.SELECT_ZELTO_CARD_START : ZeltoCardEvents.SELECT_ZELTO_CARD_STOP);
    return dispatch(cardActions.pauseCard(!isPaused));
  };
  const handleChangePin = () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_CHANGE_PIN_START);
    navigationService.navigate('ChangePinZeltoCard');
  };

  return (
    <DashboardBlock>
      <BalancesModule
        title={t('zelto_card_dashboard_available_balance')}
        balance={amount}
        balanceFiat={value}
        actions={[
          {
            testID: 'btn-show-data',
            icon: icon('Eye'),
            title: t('zelto_card_dashboard_see_data_button'),
            onPress: handleShowData,
          },
          {
            testID: buttontestID,
            icon: icon(getPauseIcon),
            title: getPauseText,
            onPress: handleTogglePause,
          },
          {
            testID: 'btn-show-pin',
            icon: icon('Password2'),
            title: t('zelto_card_dashboard_change_pin_button'),
            show: mainCardType !== 'virtual',
            disabled: mainCardState !== 'ACTIVE',
            onPress: handleChangePin,
          },
          {
            testID: 'btn-show-more-options',
            icon: icon('Add'),
            title: t('zelto_card_dashboard_settings_button'),
            disabled: isBlocked,
            onPress: () => navigationService.navigate('SettingsCard'),
          },
        ]}
      >
        <CardDetailRow />
      </BalancesModule>
    </DashboardBlock>
  );
}
