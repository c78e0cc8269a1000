import { Spacing } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent } from '@/app/shared/analyticsEvents';
import { openScreen } from '@/app/shared/navigation';
import { CardCurrencyList } from '@/components/card/CardCurrencyList';
import { CardDetailRow } from '@/components/card/CardDetailRow';
import { SectionTitle } from '@/components/SectionTitle';
import { SeeAll } from '@/components/SeeAll';
import { cardActions } from '@/money/card/cardActions';
import { ECardDetailStatus, EventStatus } from '@/money/card/cardStates';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ModuleItem } from '../frame/ModuleItem';
import type { WidgetProps } from '../layout/moduleNames';
import { Events, Interaction, ModuleType, useHomeEvents, type WidgetPlace } from '../services/homeEvents';
import { CardCurrencyRow } from './CardCurrencyRow';
import { CardNotCreatedBanner } from './CardNotCreatedBanner';
import { useCardWidget } from './useCardWidget';

const HEIGHT_ADAPTED_LOADING = 200;

const openCard = () => openScreen('Card');

/** Widget with the customer's payment card, or with the offer of one. */
export function CardWidgetMedium({ position, size }: WidgetProps) {
  const { t } = useTranslation();
  const place = { position, size };
  const { isLoading, hasCard, error } = useCardWidget(place);
  return (
    <ModuleItem type="Medium" disabledOnPress isLoading={isLoading} error={error}>
      {hasCard ? (
        <View style={styles.content}>
          <SectionTitle>{t('zelto_card')}</SectionTitle>
          <CardPicture {...place} />
          <SeeAll
            text={t('zelto_card_movement_details_primary_button')}
            testID="zelto-card-widget-medium-go-to-home-card"
            onPress={openCard}
          />
        </View>
      ) : (
        <CardNotCreatedBanner moduleParams={place} />
      )}
    </ModuleItem>
  );
}

/** Like `CardWidgetMedium`, with the balance that the card pays with and a way to choose another one. */
export function CardWidgetAdapted({ position, size }: WidgetProps) {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const place = { position, size };
  const { isLoading, hasCard, error } = useCardWidget(place);
  const [showSheet, setShowSheet] = useState(false);
  const { sendEvent } = useHomeEvents(place);

  const openCurrencySheet = () => {
    sendEvent({
      nameEvent: Events.SelectModuleZeltoCardChangeCurrency,
      interaction: Interaction.BottomSheet,
      moduleType: ModuleType.Transaction,
    });
    setShowSheet(true);
  };
  const selectCurrency = (currency: string) => {
    const event = Events.SelectModuleZeltoCardChangeCurrencyOption;
    logEvent(actionEvent(event, { currency_selected: currency }));
    setShowSheet(false);
    return dispatch(cardActions.selectCurrency(currency));
  };

  return (
    <ModuleItem
      type="Adapted"
      disabledOnPress
      error={error}
      loaderProps={{ isLoading, style: { height: HEIGHT_ADAPTED_LOADING } }}
      bottomSheetProps={{
        show: showSheet,
        onClose: () => setShowSheet(false),
        title: t('zelto_card_selector_change_currency_title'),
        isList: true,
        children: <CardCurrencyList isInWidget onSelect={({ currency }) => selectCurrency(currency)} />,
      }}
    >
      {hasCard ? (
        <View style={styles.content}>
          <SectionTitle>{t('zelto_card')}</SectionTitle>
          <CardPicture {...place} />
          <CardCurrencyRow openCard={openCard} showBottomSheet={openCurrencySheet} />
        </View>
      ) : (
        <CardNotCreatedBanner moduleParams={place} />
      )}
    </ModuleItem>
  );
}

function CardPicture(place: WidgetPlace) {
  const { sendEvent } = useHomeEvents(place);
  return (
    <CardDetailRow
      onPress={() => {
        sendEvent({
          nameEvent: Events.SelectModuleZeltoCardProduct,
          interaction: Interaction.Intern,
          moduleType: ModuleType.Transaction,
          // Only an active card can be pressed.
          status: EventStatus[ECardDetailStatus.ACTIVE],
          deeplink: 'Pay',
        });
        openCard();
      }}
    />
  );
}

const styles = StyleSheet.create({ content: { gap: Spacing.space12V } });
