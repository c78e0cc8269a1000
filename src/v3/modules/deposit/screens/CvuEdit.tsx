import { Alert, Input, Loader, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { modifyCvu } from '@/api/actions/cvuActions';
import { useCloseScreen, useRouteParams } from '@/app/shared/navigation';
import { Page } from '@/components/Page';
import { useNavigationHeaderTitle } from '@/components/useNavigationHeaderTitle';
import { cleanInput } from '@/lib/core/strings';
import { cvuConstants } from '@/store/constants/cvuConstants';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch } from '@/store/store';
import { ALIAS_LENGTH, type AliasChecks, aliasRefusalKey, validateAlias } from '../cvuModel';

/** Screen to change the alias of the customer's account number (CVU). */
export default function CvuEdit() {
  const { t } = useTranslation();
  const { value, verdict, state, isDisabled, isSaving, refusalKey, onChangeText, save } = useCvuEdit();
  useNavigationHeaderTitle('cvu_edit_title');
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Input
          testID="input-cvu-alias"
          label={t('cvu_info_cvu_alias')}
          inputState={{ type: state }}
          textInputProps={{
            value,
            // One more character than allowed, so that the customer can see that the alias is too long.
            maxLength: ALIAS_LENGTH.max + 1,
            placeholder: t('cvu'),
            autoCorrect: false,
            autoCapitalize: 'characters',
          }}
          onChangeText={onChangeText}
        />
        <Rule text={t('cvu_edit_first_condition')} isKept={verdict?.sixToTwenty} />
        <Rule text={t('cvu_edit_second_condition')} isKept={verdict?.noSpecialCharacters} />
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
  const dispatch = useDispatch<AppDispatch>();
  const current = useRouteParams('CvuEdit')?.cvu_label ?? '';
  const cvu = useSelector((state: RootState) => state.cvu);
  const [hasSaved, setSaved] = useState(false);
  // The status in the store may belong to a change that was sent during an earlier visit.
  const statusCode = hasSaved ? cvu.statusCode : 0;
  const [value, setValue] = useState(current);
  const [verdict, setVerdict] = useState<AliasChecks>();

  const isWrong = Boolean(verdict && !(verdict.sixToTwenty && verdict.noSpecialCharacters));
  const isNew = value !== current;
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
    value,
    verdict,
    state: isWrong ? ('Error' as const) : verdict && isNew ? ('Success' as const) : ('Default' as const),
    isDisabled: isWrong || !isNew || cvu.isLoading,
    isSaving: cvu.isLoading,
    refusalKey: aliasRefusalKey(statusCode, cvu.error),
    onChangeText: (text: string) => {
      const alias = cleanInput(text);
      setValue(alias);
      setVerdict(validateAlias(alias));
    },
    save: () => {
      dispatch({ type: cvuConstants.RESET_STATUS_CODE_CVU });
      setSaved(true);
      return dispatch(modifyCvu({ cvu_label: value }));
    },
  };
}

/**
 * A rule for the alias, with a mark that shows whether the typed text follows it. Before the first change,
 * the mark is only a dot.
 */
function Rule({ text, isKept }: { text: string; isKept?: boolean }) {
  const { theme } = useTheme();
  return (
    <View style={styles.rule}>
      <View style={styles.mark}>
        {isKept === undefined ? (
          <View style={[styles.dot, { backgroundColor: theme.textColor.neutralLight }]} />
        ) : (
          <NorvelaSvg
            name={isKept ? 'Success' : 'Error'}
            width={16}
            height={16}
            color={{ fill: isKept ? theme.textColor.success : theme.textColor.error }}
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
