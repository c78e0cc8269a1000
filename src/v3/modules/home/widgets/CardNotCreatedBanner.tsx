import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { openScreen } from '@/app/shared/navigation';
import { SectionTitle } from '@/components/SectionTitle';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { Events, Interaction, ModuleType, useHomeEvents, type WidgetPlace } from '../services/homeEvents';

/** Offers a payment card to customers who have none. */
export function CardNotCreatedBanner({ moduleParams }: { moduleParams: WidgetPlace }) {
  const { t } = useTranslation();
  const { percentage, currency } = useCashbackPolicy();
  const { sendEvent } = useHomeEvents(moduleParams);
  return (
    <View style={styles.banner}>
      <ZeltoSvgIcon name="CardPigHand" width={96} height={96} />
      <View style={styles.texts}>
        <SectionTitle>{t('widget_zelto_card_onboarding_title')}</SectionTitle>
        {Boolean(percentage) && (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
            {t('widget_zelto_card_onboarding_description', { percentage, currency })}
          </TextView>
        )}
        <View style={styles.button}>
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="SMALL"
            text={t('widget_zelto_card_onboarding_button')}
            testID="home-widget-zelto-card-onboarding-button"
            onPress={() => {
              sendEvent({
                nameEvent: Events.SelectModuleZeltoCardActivate,
                interaction: Interaction.Intern,
                moduleType: ModuleType.Transaction,
                deeplink: 'Card',
              });
              openScreen('Card');
            }}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  texts: { flex: 1, gap: Spacing.space4V },
  button: { alignSelf: 'flex-start', marginTop: Spacing.space8V },
});
