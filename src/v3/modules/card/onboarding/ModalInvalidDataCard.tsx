import { useFocusEffect, useNavigation } from '@react-navigation/native';
import {
  Card,
  Loader,
  NorvelaButton,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { navigationService, useCloseScreen } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { cardActions } from '@/money/card/cardActions';
import { useAppDispatch } from '@/store/useAppDispatch';
import { type CardDataField, useUserCardDataValidation } from '../personalData/useUserCardDataValidation';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';

/** Screen on which customers check and correct their personal data before it is sent to the card service. */
export default function ModalInvalidDataCard() {
  const { t } = useTranslation();
  useScreenTitle(t('zelto_card_onboarding_modal_invalid_data_title'));
  const dispatch = useAppDispatch();
  const themedStyles = useThemeAwareObject(createStyles);
  const { invalidFormFields, someFormatIsInvalid } = useUserCardDataValidation();
  const [isSending, setSending] = useState(false);
  const navigation = useNavigation();
  const closeScreen = useCloseScreen();
  useFocusEffect(() => logCardEvent(ZeltoCardEvents.VIEW_ZELTO_CARD_PERSONAL_DATA));

  const handleSend = async () => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_PERSONAL_CONTINUE);
    setSending(true);
    const hasJoined = await dispatch(cardActions.createUserWithUpdatedData());
    setSending(false);
    // Customers who have opened another screen meanwhile stay there.
    if (hasJoined && navigation.isFocused()) navigationService.replace('ZeltoCardActivatedUser');
    else closeScreen();
  };

  return (
    <SafeAreaView edges={['bottom']} style={themedStyles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.description}>
          {t('zelto_card_onboarding_modal_invalid_data_description')}
        </TextView>
        <Card disabledOnPress shadowDisabled style={styles.card}>
          {invalidFormFields.map((field, index) => (
            <DataRow key={field.key} field={field} hasLine={index > 0} />
          ))}
        </Card>
      </ScrollView>
      <View style={styles.footer}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('zelto_card_onboarding_modal_invalid_data_button')}
          disabled={someFormatIsInvalid || isSending}
          onPress={handleSend}
        />
      </View>
      {isSending && <Loader />}
    </SafeAreaView>
  );
}

/** A piece of personal data with a button to correct it. Invalid values are red. */
function DataRow({ field, hasLine }: { field: CardDataField; hasLine: boolean }) {
  const themedStyles = useThemeAwareObject(createStyles);
  const isValid = field.isValidFormat(field.value);
  return (
    <View style={[styles.row, hasLine && themedStyles.line]}>
      <View style={styles.texts}>
        <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
          {field.label}
        </TextView>
        <TextView
          fontSize="BodyM"
          fontType="Bold"
          textColor={isValid ? 'neutralDark' : 'error'}
          textAlign="Left"
        >
          {field.valueShown}
        </TextView>
      </View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${field.onPressText}: ${field.label}`}
        onPress={field.onPress}
        style={({ pressed }) => [styles.change, pressed && styles.pressed]}
      >
        <TextView fontSize="BodyM" fontType="Bold" textColor="primary">
          {field.onPressText}
        </TextView>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
  description: { marginTop: Spacing.space8V, marginBottom: Spacing.space20V },
  card: { paddingVertical: 4 },
  row: {
    minHeight: 68,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    paddingVertical: 12,
  },
  texts: { flex: 1, gap: 2 },
  change: { minHeight: 44, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
  footer: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space16V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    line: { borderTopWidth: 1, borderTopColor: theme.stroke.neutralLighter },
  });
