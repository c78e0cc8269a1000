import { Alert, Input, Loader, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { attempt } from '@/api/outcome';
import { navigationService } from '@/app/shared/navigation';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { useIdentityCheckGate } from '@/app/shared/useIdentityCheckGate';
import { Page } from '@/components/Page';
import { cleanInput } from '@/lib/core/strings';
import { settings } from '@/settings';
import { HowUmaWorks } from '../components/HowUmaWorks';
import { isZeltoAddress } from '../umaModel';
import { verifyUmaTag } from '../umaServices';

/** Translation key of the error that is shown if the back end didn't say whether the address exists. */
const UNANSWERED_KEY = 'couldnt_load_content';

/** Time after the last keystroke until a complete address is verified. */
const VERIFY_DELAY_MS = 800;

/** Screen for the recipient's UMA address. */
export default function UmaCompleteTag() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { tag, setTag, verify, isVerifying, uuid, problem } = useUmaAddress();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  useInfoHeader({
    title: t('uma_complete_tag_title'),
    label: t('uma_complete_tag_bottom_sheet_title'),
    onPress: () => setExplanationOpen(true),
  });

  useIdentityCheckGate('uma', 'short');

  const isValid = uuid !== undefined && !problem;
  const isUnanswered = problem === UNANSWERED_KEY;
  const openAmountScreen = () => uuid && navigationService.navigate('UmaCompleteAmount', { uuid });
  return (
    <Page>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        <Input
          label={t('uma_complete_tag_input_label')}
          testID="input-uma-tag"
          inputState={
            problem ? { type: 'Error', text: t(problem) } : { type: isValid ? 'Success' : 'Default' }
          }
          onChangeText={setTag}
          textInputProps={{
            value: tag,
            placeholder: '$',
            autoCapitalize: 'none',
            autoCorrect: false,
            autoComplete: 'off',
            inputMode: 'email',
            onBlur: verify,
            onSubmitEditing: verify,
          }}
        />
        {isValid && (
          <View style={styles.validated}>
            <TextView fontSize="BodyM" textColor="neutralLight">
              {t('uma_complete_tag_leyend')}
            </TextView>
            <NorvelaSvg name="UMA" width={40} height={16} color={{ fill: theme.textColor.neutralDark }} />
          </View>
        )}
        <Alert
          widthAlert="100%"
          hideClose
          titleText={t('uma_complete_tag_alert_title')}
          numberOfLinesForTitle={2}
          showAction
          actionName={t('uma_complete_tag_alert_action')}
          onPressAction={() => navigationService.navigate('TagMyTags')}
        />
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t(isUnanswered ? 'retry' : 'uma_complete_tag_button')}
        testID="btn-uma-complete-tag-continue"
        disabled={!isValid && !isUnanswered}
        onPress={isUnanswered ? verify : openAmountScreen}
      />
      <HowUmaWorks isVisible={isExplanationOpen} onClose={() => setExplanationOpen(false)} />
      {isVerifying && <Loader />}
    </Page>
  );
}

/** The result of verifying an address. It is outdated once the field no longer contains `tag`. */
interface Verification {
  tag: string;
  /** The id of the payment, if the address can be paid. */
  uuid?: string;
  errorKey?: string;
}

const isCompleteAddress = (tag: string) => /^\S+@\S+\.\S{2,}$/.test(tag.trim());

/** State of the address field. The address is verified when the field loses focus or typing pauses. */
function useUmaAddress() {
  const [tag, setTag] = useState('');
  const [verifyingTag, setVerifyingTag] = useState<string>();
  const [verification, setVerification] = useState<Verification>();
  // In a ref, so that a late response can be compared with the text that is in the field by then.
  const latestTag = useRef('');
  const hasVerification = verification?.tag === tag;
  const isZeltoCustomer = isZeltoAddress(tag, settings.domains.uma);

  const verify = async () => {
    const address = cleanInput(tag);
    const isFound = hasVerification && verification.uuid !== undefined;
    if (isFound || verifyingTag === tag) return;

    setVerifyingTag(tag);
    const outcome = await attempt(() => verifyUmaTag(address));
    setVerifyingTag((latest) => (latest === tag ? undefined : latest));
    if (latestTag.current !== tag) return;
    if (outcome.status === 'done') setVerification({ tag, uuid: outcome.data });
    if (outcome.status === 'refused') setVerification({ tag, errorKey: 'uma_complete_tag_input_error' });
    // Without a response it isn't known whether the address exists, so the customer can retry.
    if (outcome.status === 'unknown') setVerification({ tag, errorKey: UNANSWERED_KEY });
  };

  const verifyTyped = useEffectEvent((typedTag: string) => {
    if (isCompleteAddress(typedTag) && !hasVerification) verify();
  });
  // The button is disabled until the address is verified, and on a phone pressing it doesn't blur the field.
  // So the address is also verified when the customer stops typing.
  useEffect(() => {
    const timer = setTimeout(() => verifyTyped(tag), VERIFY_DELAY_MS);
    return () => clearTimeout(timer);
  }, [tag]);

  const verificationErrorKey = hasVerification ? verification.errorKey : undefined;
  return {
    tag,
    setTag: (text: string) => {
      latestTag.current = text;
      setTag(text);
      setVerification(undefined);
    },
    verify,
    isVerifying: verifyingTag !== undefined && verifyingTag === tag,
    uuid: hasVerification ? verification.uuid : undefined,
    problem: isZeltoCustomer ? 'uma_complete_tag_error_zelto_user' : verificationErrorKey,
  };
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space24V, paddingVertical: Spacing.space16V },
  validated: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space8H,
  },
});
