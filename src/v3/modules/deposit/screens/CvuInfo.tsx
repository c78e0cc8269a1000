import {
  Alert,
  Card,
  Loader,
  NorvelaButton,
  Spacing,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { createCvu, getCvu } from '@/api/actions/cvuActions';
import { navigationService } from '@/app/shared/navigation';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { shareOrCopy } from '@/app/shared/shareOrCopy';
import { showToast } from '@/app/shared/toast';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { BankField, BankFieldRow } from '@/components/bank/BankField';
import { GatewayGate } from '@/components/bank/GatewayGate';
import { useCopy } from '@/components/copy/useCopy';
import { LoadError } from '@/components/LoadError';
import { Page } from '@/components/Page';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { formatAccountNumber } from '@/money/accounts/accountNumbers';
import { findLimit } from '@/money/limits/limitsModel';
import { resources } from '@/money/resources/resources';
import { useResources } from '@/money/resources/useResources';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

/** Screen with the customer's account number for deposits in pesos (CVU) and its alias. */
export default function CvuInfo() {
  return (
    <GatewayGate gateway="bank-transfer-cvu" action="DEPOSIT">
      <Account />
    </GatewayGate>
  );
}

function Account() {
  const { t } = useTranslation();
  useScreenTitle(t('cvu_info_title'));
  const styles = useThemeAwareObject(createStyles);
  const { copyWithToast } = useCopy();
  const { cvu, isLoading, load, minimum, maximum, share } = useCvuInfo();

  if (isLoading) return <Loader />;
  if (!cvu) return <LoadError onRetry={load} />;
  return (
    <Page>
      <ScrollView contentContainerStyle={styles.content}>
        <TextView fontSize="SubheadlineM" textColor="neutralLight" textAlign="Left">
          {t('cvu_info_subtitle')}
        </TextView>
        <Card disabledOnPress style={styles.card}>
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Left">
            {t('limits_for_depositing_today')}
          </TextView>
          <BankFieldRow>
            <BankField label={t('cvu_info_min_mount')} value={minimum} />
            <BankField label={t('cvu_info_max_mount')} value={maximum} />
          </BankFieldRow>
          <Alert
            hideClose
            widthAlert="100%"
            alertType="Info"
            titleText={t('cvu_info_alert_direct')}
            numberOfLinesForTitle={2}
          />
          <View style={styles.rule} />
          <View testID="cvu-info-user-cvu">
            <BankField
              label={t('cvu_info_cvu_id')}
              value={formatAccountNumber(cvu.cvu_id)}
              valueType="Bold"
              onCopy={() => copyWithToast(cvu.cvu_id)}
            />
          </View>
          {cvu.cvu_label && (
            <BankField
              label={t('cvu_info_cvu_alias')}
              value={cvu.cvu_label}
              valueType="Bold"
              onCopy={(alias) => copyWithToast(alias)}
            />
          )}
          <NorvelaButton
            testID="btn-cvu-info-edit-alias"
            buttonType="TEXT_LINK"
            buttonSize="MEDIUM"
            text={t('cvu_info_edit')}
            onPress={() => navigationService.navigate('CvuEdit', { cvu_label: cvu.cvu_label ?? undefined })}
          />
        </Card>
        <Alert
          hideClose
          widthAlert="100%"
          alertType="Default"
          titleText={t('cvu_info_alert_min_amount')}
          numberOfLinesForTitle={3}
        />
      </ScrollView>
      <NorvelaButton
        testID="btn-cvu-info-share-data"
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('cvu_info_share_button')}
        onPress={share}
      />
    </Page>
  );
}

function useCvuInfo() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const { fiat } = useMoneyFormat();
  const cvu = useSelector((state: RootState) => state.cvu.data);
  const limits = useSelector((state: RootState) => state.limits.data);
  // The account number is shown even if the limits can't be loaded.
  useResources(resources.limits);
  const [isLoading, setLoading] = useState(true);
  const limit = findLimit(limits, 'bank-transfer-cvu', 'DEPOSIT');

  const load = async () => {
    setLoading(true);
    const outcome = await dispatch(getCvu());
    // At the first visit there is no account yet, so the back end refuses the request and one is created. A
    // missing response doesn't mean that there is none.
    const needsCreation = outcome.status === 'refused' && !cvu;
    if (needsCreation) {
      const { status } = await dispatch(createCvu());
      if (status !== 'done' && status !== 'skipped') showToast(t('cvu_toast_create_error'));
    }
    setLoading(false);
  };

  const validationStatus = useValidationStatus();
  const hasAccountError = useSelector((state: RootState) => state.account.error !== false);
  /**
   * Whether the customer has passed the identity check. Undefined while that is loading. If it can't be
   * loaded, the customer is let through.
   */
  const canEnter = validationStatus.isLoaded
    ? validationStatus.isFullValidated
    : hasAccountError || undefined;
  // Links open this screen without the list of methods, which asks for the identity check first.
  const loadOrAskForValidation = useEffectEvent(() => {
    if (canEnter === undefined) return;
    if (canEnter) {
      load();
      return;
    }
    dispatch(showValidationModal('cvu'));
    navigationService.replace('CashInMethods');
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs as soon as `canEnter` is known
  useEffect(() => loadOrAskForValidation(), [canEnter]);

  const formatLimit = (value?: number) =>
    value === -1 ? t('no_limits') : fiat({ value, currency: limit?.currency ?? '' });
  return {
    cvu,
    isLoading,
    load,
    minimum: formatLimit(limit?.limits.min_amount),
    maximum: formatLimit(limit?.limits.max_amount),
    share: () => {
      const title = t('ready_this_is_bank_data');
      const lines = [
        `${title}:\n`,
        `${t('cvu_info_cvu_id')} ${cvu?.cvu_id}`,
        ...(cvu?.cvu_label ? [`${t('cvu_info_cvu_alias')} ${cvu.cvu_label}`] : []),
      ];
      return shareOrCopy(lines.join('\n'), { titles: { subject: title, dialogTitle: title } });
    },
  };
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    content: { gap: Spacing.space16V, paddingVertical: 8 },
    card: { gap: 12, padding: 16 },
    rule: { height: 1, backgroundColor: theme.stroke.neutralLighter },
  });
