import { BottomSheet, CheckBox, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Linking, StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';
import { useCountryTranslation } from '@/app/shared/useCountryTranslation';
import type { BankAccountUsdInfo } from '@/store/slices/bankAccount';

type Links = BankAccountUsdInfo['termsAndCond']['termsAndCondLink'];

interface TermsAndConditionsBottomSheetProps {
  visible: boolean;
  onClose: () => void;
  onPressButton?: () => unknown;
  eventName: string;
  termsAndCondLink: Links;
}

/** Bottom sheet on which the customer accepts the terms of a US dollar account. */
export function TermsAndConditionsBottomSheet({
  visible,
  onClose,
  ...content
}: TermsAndConditionsBottomSheetProps) {
  const { t } = useCountryTranslation();
  return (
    <BottomSheet isList show={visible} onClose={onClose} title={t('savings_account_terms_conditions_title')}>
      <Terms {...content} />
    </BottomSheet>
  );
}

/** Mounted only while the bottom sheet is open, so that the terms must be accepted each time. */
function Terms({
  onPressButton,
  eventName,
  termsAndCondLink,
}: Omit<TermsAndConditionsBottomSheetProps, 'visible' | 'onClose'>) {
  const { t } = useCountryTranslation();
  const [isDisabled, setDisabled] = useState(true);

  const handleContinue = () => {
    // Blocks a second press.
    setDisabled(true);
    logEvent({ segment: { name: eventName } });
    return onPressButton?.();
  };

  return (
    <View style={styles.terms}>
      <TextView fontSize="SubheadlineM" textAlign="Left">
        {t('savings_account_terms_conditions_subtitle')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {`${t('savings_account_terms_conditions_body_part_one')} `}
        <TextView fontSize="BodyM" fontType="Bold">
          {t('savings_account_terms_conditions_body_part_two_bold')}
        </TextView>
        {` ${t('savings_account_terms_conditions_body_part_three')}`}
      </TextView>
      <View style={styles.accept}>
        <CheckBox
          type="Large"
          testID="checkbox-terms-condition"
          onPress={(isAccepted) => setDisabled(!isAccepted)}
          accessibilityLabel={t('savings_account_terms_conditions_continue')}
        />
        <TermsAndConditionsLabel termsAndCondLink={termsAndCondLink} />
      </View>
      <NorvelaButton
        testID="btn-terms-condition-usd"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('savings_account_terms_conditions_continue')}
        disabled={isDisabled}
        onPress={handleContinue}
      />
    </View>
  );
}

function TermsAndConditionsLabel({ termsAndCondLink }: { termsAndCondLink: Links }) {
  const { t } = useTranslation();
  const { bridge, zelto } = termsAndCondLink ?? {};

  const renderLink = (text: string, url = '') => (
    <TextView
      fontSize="BodyM"
      textColor="primary"
      style={styles.link}
      nativeProps={{
        role: 'link',
        onPress: () => url && Linking.openURL(url).catch(() => undefined),
      }}
    >
      {text}
    </TextView>
  );
  const renderLinkPair = (partnerUrl?: string, zeltoUrl?: string) => (
    <TextView fontSize="BodyM" textColor="neutralLight">
      {renderLink(t('savings_account_terms_conditions_label_part_two_underline'), partnerUrl)}
      {` ${t('savings_account_terms_conditions_label_part_three')} `}
      {renderLink(t('savings_account_terms_conditions_label_part_four_underline'), zeltoUrl)}
    </TextView>
  );

  return (
    <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.label}>
      {`${t('savings_account_terms_conditions_label_part_one')} `}
      {renderLinkPair(bridge?.terms, zelto?.terms)}
      {` ${t('savings_account_terms_conditions_label_part_five_underline')} `}
      {renderLinkPair(bridge?.privacy, zelto?.privacy)}
    </TextView>
  );
}

const styles = StyleSheet.create({
  terms: { gap: Spacing.space16V },
  accept: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  label: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});
