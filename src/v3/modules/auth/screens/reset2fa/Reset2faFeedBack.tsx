import { useQuery } from '@tanstack/react-query';
import { Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';
import { TextAreaInput } from '@/components/inputs/TextAreaInput';
import { CheckBoxField } from '@/components/selection/CheckBoxField';
import { loginConstants } from '@/store/constants/loginConstants';
import { useAppDispatch } from '@/store/useAppDispatch';
import { FormPage } from '../../components/FormPage';
import { GetReasonTwoFactor } from '../../services/secondFactor/twoFactorQueries';

const MAX_LENGTH = 200;

/**
 * Screen that asks why the second factor must be recovered. The last reason has a field for a comment, which
 * isn't sent.
 */
export default function Reset2faFeedBack() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const reasonsQuery = useQuery(GetReasonTwoFactor());
  const [selectedReason, setSelectedReason] = useState<string>();
  const [comment, setComment] = useState('');

  const reasons = Object.entries(reasonsQuery.data?.data ?? {});
  const lastReason = reasons.at(-1)?.[0];
  const checkedReason = selectedReason ?? lastReason;

  const handleSelect = (reason: string) => {
    setSelectedReason(reason);
    setComment('');
  };
  const handleContinue = () => {
    const payload = { reasonToReset2fa: checkedReason };
    dispatch({ type: loginConstants.SET_REASON_TO_RESET_2FA, payload });
    navigationService.navigate('Reset2FA');
  };

  return (
    <FormPage
      title={t('reset2faFeedback_title')}
      buttonText={t('reset2faFeedback_btn')}
      onContinue={handleContinue}
      buttonTestId="btn-next"
      isBusy={reasonsQuery.isLoading}
    >
      <View style={styles.options} role="radiogroup">
        {reasons.map(([reason, label]) => (
          <CheckBoxField
            key={reason}
            text={t(label)}
            checked={reason === checkedReason}
            onCheck={() => handleSelect(reason)}
          />
        ))}
      </View>
      {checkedReason === lastReason && (
        <View style={styles.comment}>
          <TextAreaInput
            aria-label={t('reset2faFeedback_title')}
            text={comment}
            setText={setComment}
            maxLength={MAX_LENGTH}
            testID="input-reason"
          />
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
            {`${comment.length}/${MAX_LENGTH}`}
          </TextView>
        </View>
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  options: { width: '100%' },
  comment: { width: '100%', marginTop: Spacing.space12V, gap: Spacing.space4V },
});
