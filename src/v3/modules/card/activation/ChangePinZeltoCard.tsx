import { useFocusEffect } from '@react-navigation/native';
import { Loader, NorvelaButton, NorvelaModal, Spacing, TextView } from '@zelto/norvela';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextInputInstance, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { Input } from '@/components/inputs/Input';
import { RuleChip } from '@/components/inputs/RuleChip';
import { Layout } from '@/components/Layout';
import { ZeltoCardEvents as events, logCardEvent } from '../services/cardEvents';
import { useHideToastOnUnmount } from '../services/useHideToastOnUnmount';
import { useController } from './useController';

/** Texts and analytics events for the first PIN of a new card. */
const creation = {
  titleKey: 'zelto_card_create_pin_title',
  descriptionKey: 'zelto_card_create_pin_description',
  labelKey: 'zelto_card_create_pin_label',
  buttonKey: 'zelto_card_create_pin_button',
  doneTitleKey: 'zelto_card_create_pin_title_modal',
  doneSubtitleKey: 'zelto_card_create_pin_subtitle_modal',
  doneButtonKey: 'zelto_card_create_pin_button_modal',
  picture: 'illustrationActivateCard',
  viewed: events.VIEW_ZELTO_CARD_ACTIVATE_PHYSICAL,
  continued: events.SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_CREATE_PIN_CONTINUE,
  cancelled: events.SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_CREATE_PIN_CANCEL,
  succeeded: events.VIEW_ZELTO_CARD_ACTIVATE_PHYSICAL_SUCCESS,
  finished: events.SELECT_ZELTO_CARD_ACTIVATE_PHYSICAL_FINISH,
} as const;

/** Texts and analytics events for a new PIN of an active card. */
const change = {
  titleKey: 'zelto_card_change_pin_title',
  descriptionKey: 'zelto_card_change_pin_description',
  labelKey: 'zelto_card_change_pin_label',
  buttonKey: 'zelto_card_change_pin_button',
  doneTitleKey: 'zelto_card_change_pin_title_modal',
  doneSubtitleKey: undefined,
  doneButtonKey: 'zelto_card_change_pin_button_modal',
  picture: 'IllustrationSuccess',
  viewed: events.VIEW_ZELTO_CARD_CHANGE_PIN,
  continued: events.SELECT_ZELTO_CARD_CHANGE_PIN_CONTINUE,
  cancelled: events.SELECT_ZELTO_CARD_CHANGE_PIN_CANCEL,
  succeeded: events.VIEW_ZELTO_CARD_CHANGE_PIN_SUCCESS,
  finished: events.SELECT_ZELTO_CARD_CHANGE_PIN_FINISH,
} as const;

/** Masks the PIN, but keeps password managers from saving it, since they would offer it at the login. */
const secretInputProps = {
  isPassword: true,
  autoComplete: 'one-time-code',
  importantForAutofill: 'no',
} as const;

/** Screen on which the customer types a new PIN twice. */
export default function ChangePinZeltoCard() {
  const { t } = useTranslation();
  const controller = useController();
  const { pinNew, pinRepeat, hasErrorNew, hasErrorRepeat, ok, loading, showModal, onPressNext } = controller;
  const mode = controller.isCreatePin ? creation : change;
  useScreenTitle(t(mode.titleKey));
  useHideToastOnUnmount();
  const repeatInput = useRef<TextInputInstance>(null);
  useFocusEffect(() => logCardEvent(mode.viewed));
  useEffect(() => {
    if (showModal) logCardEvent(mode.succeeded);
  }, [showModal, mode]);

  const handleContinue = () => {
    logCardEvent(mode.continued);
    return onPressNext();
  };
  const handleCancel = () => {
    logCardEvent(mode.cancelled);
    navigationService.goBack();
  };
  const handleSubmit = () => {
    if (!hasErrorNew && !hasErrorRepeat) onPressNext();
  };
  const handleClose = () => {
    controller.setShowModal(false);
    navigationService.goBack();
  };

  return (
    <>
      <Layout
        showBack={false}
        bottomComponent={
          <View style={styles.buttons}>
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={t(mode.buttonKey)}
              disabled={hasErrorNew || hasErrorRepeat}
              onPress={handleContinue}
            />
            <NorvelaButton
              buttonType="TERTIARY"
              buttonSize="LARGE"
              text={t('cancel')}
              onPress={handleCancel}
            />
          </View>
        }
      >
        <View style={styles.form}>
          <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
            {t(mode.descriptionKey)}
          </TextView>
          <Input
            {...secretInputProps}
            autoFocus
            keyboard="number-pad"
            returnKey="done"
            label={t(mode.labelKey)}
            text={pinNew}
            value={pinNew}
            onChangeTextCallbackChild={controller.setPinNew}
            onSubmitEditing={() => repeatInput.current?.focus()}
            error={hasErrorNew}
            success={!hasErrorNew}
            testID="card-pin-new"
          />
          <View style={styles.chip}>
            <RuleChip rule={t('zelto_card_four_numbers_badge')} text={pinNew} isMet={ok} />
          </View>
          <Input
            {...secretInputProps}
            ref={repeatInput}
            keyboard="number-pad"
            returnKey="done"
            label={t('zelto_card_repeat_pin_label')}
            text={pinRepeat}
            value={pinRepeat}
            onChangeTextCallbackChild={controller.setPinRepeat}
            onSubmitEditing={handleSubmit}
            error={hasErrorRepeat}
            errorText={pinRepeat.length >= pinNew.length ? t('confirm_pin_error') : undefined}
            success={!hasErrorRepeat}
            testID="card-pin-repeat"
          />
        </View>
      </Layout>
      {loading && <Loader />}
      <NorvelaModal
        show={showModal}
        onClose={handleClose}
        type="FeedBack"
        iconProps={{ iconName: mode.picture }}
        title={t(mode.doneTitleKey)}
        subtitle={mode.doneSubtitleKey && t(mode.doneSubtitleKey)}
        buttonProps={{
          text: t(mode.doneButtonKey),
          buttonOnPress: () => logCardEvent(mode.finished),
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  form: { width: '100%', gap: Spacing.space8V, marginTop: Spacing.space8V },
  chip: { flexDirection: 'row', marginTop: Spacing.space4V },
  buttons: { width: '100%', gap: Spacing.space8V },
});
