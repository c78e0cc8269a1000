import { Alert, Input, Loader, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { modifyCvu } from '@/api/actions/cvuActions';
import { useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { cleanInput } from '@/lib/core/strings';
import { cvuConstants } from '@/store/constants/cvuConstants';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ALIAS_LENGTH, type AliasChecks, getAliasRefusalKey, validateAlias } from '../cvuModel';

/** Screen to change the alias of the customer's account number (CVU). */
export default function CvuEdit() {
  const { t } = useTranslation();
  const { alias, checks, inputType, isDisabled, isSaving, refusalKey, onChangeText, save } = useCvuEdit();
  useNavigationHeaderTitle('cvu_edit_title');
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Input
          testID="input-cvu-alias"
          label={t('cvu_info_cvu_alias')}
          inputState={{ type: inputType }}
          textInputProps={{
            value: alias,
            // One more character than allowed, so that the customer can see that the alias is too long.
            maxLength: ALIAS_LENGTH.max + 1,
            placeholder: t('cvu'),
            autoCorrect: false,
            autoCapitalize: 'characters',
          }}
          onChangeText={onChangeText}
        />
        <Rule text={t('cvu_edit_first_condition')} isFulfilled={checks?.sixToTwenty} />
        <Rule text={t('cvu_edit_second_condition')} isFulfilled={checks?.noSpecialCharacters} />
        {refusalKey && (
          <Alert
            key={refusalKey}
            hideClose
            widthAlert="100%"
            alertType="Error"
            titleText={t(refusalKey)}
            numberOfLinesForTitle={3}
          />
        )}
      </ScrollView>
      <NorvelaButton
        testID="btn-cvu-edit-save"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('cvu_edit_save')}
        disabled={isDisabled}
        onPress={save}
      />
      {isSaving && <Loader />}
    </Page>
  );
}

function useCvuEdit() {
  const closeScreen = useCloseScreen();
  const dispatch = useAppDispatch();
  const currentAlias = useRouteParams('CvuEdit')?.cvu_label ?? '';
  const cvu = useSelector((state: RootState) => state.cvu);
  const [hasSaved, setSaved] = useState(false);
  // The status in the store may belong to a change that was sent during an earlier visit.
  const statusCode = hasSaved ? (cvu.statusCode ?? 0) : 0;
  const [alias, setAlias] = useState(currentAlias);
  /** Undefined until the customer changes the alias. */
  const [checks, setChecks] = useState<AliasChecks>();

  const isInvalid = Boolean(checks && !(checks.sixToTwenty && checks.noSpecialCharacters));
  const hasChanged = alias !== currentAlias;
  const getInputType = (): 'Default' | 'Success' | 'Error' => {
    if (isInvalid) return 'Error';
    return checks && hasChanged ? 'Success' : 'Default';
  };

  useEffect(() => {
    if (statusCode === 200) closeScreen();
  }, [statusCode, closeScreen]);
  useEffect(
    () => () => {
      dispatch({ type: cvuConstants.RESET_STATUS_CODE_CVU });
    },
    [dispatch],
  );

  return {
    alias,
    checks,
    inputType: getInputType(),
    isDisabled: isInvalid || !hasChanged || cvu.isLoading,
    isSaving: cvu.isLoading,
    refusalKey: getAliasRefusalKey(statusCode, cvu.error),
    onChangeText: (text: string) => {
      const newAlias = cleanInput(text);
      setAlias(newAlias);
      setChecks(validateAlias(newAlias));
    },
    save: () => {
      dispatch({ type: cvuConstants.RESET_STATUS_CODE_CVU });
      setSaved(true);
      return dispatch(modifyCvu({ cvu_label: alias }));
    },
  };
}

/**
 * A rule for the alias, with a mark that shows whether the typed text follows it. Before the first change,
 * the mark is only a dot.
 */
function Rule({ text, isFulfilled }: { text: string; isFulfilled?: boolean }) {
  const { theme } = useTheme();
  return (
    <View style={styles.rule}>
      <View style={styles.mark}>
        {isFulfilled === undefined ? (
          <View style={[styles.dot, { backgroundColor: theme.textColor.neutralLight }]} />
        ) : (
          <NorvelaSvg
            name={isFulfilled ? 'Success' : 'Error'}
            width={16}
            height={16}
            color={{ fill: isFulfilled ? theme.textColor.success : theme.textColor.error }}
          />
        )}
      </View>
      <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
        {text}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.space16V, paddingVertical: 8 },
  rule: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  mark: { width: 16, alignItems: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3 },
  text: { flex: 1 },
});
