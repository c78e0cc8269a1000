import { Alert, Input, Loader, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { attempt } from '@/api/outcome';
import { navigationService } from '@/app/shared/navigation';
import { useInfoHeader } from '@/app/shared/screens/useInfoHeader';
import { Page } from '@/components/Page';
import { cleanInput } from '@/lib/core/strings';
import { settings } from '@/settings';
import { HowUmaWorks } from '../components/HowUmaWorks';
import { isZeltoAddress } from '../umaModel';
import { verifyUmaTag } from '../umaServices';

/** Screen for the recipient's UMA address. */
export default function UmaCompleteTag() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const { tag, setTag, verify, isVerifying, uuid, problem } = useAddress();
  const [isExplanationOpen, setExplanationOpen] = useState(false);
  useInfoHeader({
    title: t('uma_complete_tag_title'),
    label: t('uma_complete_tag_bottom_sheet_title'),
    onPress: () => setExplanationOpen(true),
  });

  const isValid = uuid !== undefined && !problem;
  const isUnanswered = problem === UNANSWERED;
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

const UNANSWERED = 'couldnt_load_content';

/** Milliseconds after the last keystroke until a complete address is verified. */
const VERIFY_DELAY_MS = 800;
const looksWhole = (tag: string) => /^\S+@\S+\.\S{2,}$/.test(tag.trim());

/** The result of verifying an address. It is valid only while the field contains `tag`. */
interface Verdict {
  tag: string;
  uuid?: string;
  errorKey?: string;
}

function useAddress() {
  const [tag, setTag] = useState('');
  const [verifyingTag, setVerifyingTag] = useState<string>();
  const [verdict, setVerdict] = useState<Verdict>();
  const latestTag = useRef('');
  const hasVerdict = verdict?.tag === tag;

  const verify = async () => {
    const address = cleanInput(tag);
    const isFound = hasVerdict && verdict.uuid !== undefined;
    if (address === '' || isFound || verifyingTag === tag || isZeltoAddress(address, settings.domains.uma))
      return;
    setVerifyingTag(tag);
    const outcome = await attempt(() => verifyUmaTag(address));
    setVerifyingTag((latest) => (latest === tag ? undefined : latest));
    if (latestTag.current !== tag) return;
    if (outcome.status === 'done') setVerdict({ tag, uuid: outcome.data });
    if (outcome.status === 'refused') setVerdict({ tag, errorKey: 'uma_complete_tag_input_error' });
    // Without a response it isn't known whether the address exists, so the customer can retry.
    if (outcome.status === 'unknown') setVerdict({ tag, errorKey: UNANSWERED });
  };

  const verifyTyped = useEffectEvent((typed: string) => {
    if (looksWhole(typed) && !hasVerdict) verify();
  });
  // The button is disabled until the address is verified, and on a phone pressing it doesn't blur the field.
  // So the address is also verified when the customer stops typing.
  useEffect(() => {
    const pause = setTimeout(() => verifyTyped(tag), VERIFY_DELAY_MS);
    return () => clearTimeout(pause);
  }, [tag]);

  return {
    tag,
    setTag: (text: string) => {
      latestTag.current = text;
      setTag(text);
      setVerdict(undefined);
    },
    verify,
    isVerifying: verifyingTag !== undefined && verifyingTag === tag,
    uuid: hasVerdict ? verdict.uuid : undefined,
    problem: isZeltoAddress(tag, settings.domains.uma)
      ? 'uma_complete_tag_error_zelto_user'
      : hasVerdict
        ? verdict.errorKey
        : undefined,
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
