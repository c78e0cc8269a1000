import {
  HeaderButton,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { getFirstMessage } from '@/api/request/answer';
import { openRoute, openScreen, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { hideValidationModal, isInReviewSelector } from '@/app/shared/validationPrompt';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { NEEDS_VALIDATION } from '@/money/market/failures';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';

const SUPPORT = 'SupportSubmitTicket';

// Doesn't go back: the screen below may be the trading tab, which would lead here again.
const goToDashboard = () => openScreen('Dashboard');

/**
 * Shown in place of trading screens that the customer may not use yet. Says which identity check is missing,
 * or why the market refuses the customer.
 */
export default function ZeltoTradeCompleteValidation() {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const dispatch = useAppDispatch();
  const validation = useValidationStatus();
  const refusal = useRouteParams('ZeltoTradeCompleteValidation')?.err;
  const isRefused = refusal?.error_code === NEEDS_VALIDATION;
  const isInReview = useSelector(isInReviewSelector);
  const isModalOpen = useSelector(({ validation: { kycModal } }: RootState) => kycModal.isOpened);
  useEffect(() => {
    // The dialog over this screen asks for the same identity check, so it is closed.
    if (isModalOpen && !isRefused) dispatch(hideValidationModal());
  }, [isModalOpen, isRefused, dispatch]);

  const texts = isInReview
    ? {
        title: t('validation_processing_title'),
        text: t('validation_processing_subtitle'),
        button: t('understood'),
      }
    : {
        title: t('zeltotrade_activate_account'),
        text: t('zeltotrade_activate_account_title'),
        button: t('zeltotrade_activate_account_button_title'),
      };
  const openValidation = () => openRoute({ name: 'AccountValidation' });
  const openSupport = () =>
    openRoute({ name: SUPPORT, params: { subject: t('zeltotrade_navigation_dashboard_title') } });
  const button = isRefused
    ? { text: t('zeltotrade_activate_account_contact_support'), onPress: openSupport }
    : { text: texts.button, onPress: isInReview ? goToDashboard : openValidation };
  const hasButton = !isRefused || isScreenAvailable(SUPPORT);

  return (
    <SafeAreaView edges={['bottom']} style={styles.page}>
      <SafeAreaView edges={['top']} style={styles.top}>
        <View style={styles.close}>
          <HeaderButton
            name="CloseCross"
            fill={theme.textColor.neutralDarker}
            aria-label={t('close')}
            testID="btn-trade-gate-close"
            onPress={goToDashboard}
          />
        </View>
        <NorvelaSvg name="IllustrationWarning" width={130} height={130} />
      </SafeAreaView>
      <ScrollView contentContainerStyle={styles.content} alwaysBounceVertical={false}>
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {isRefused ? getFirstMessage(refusal.message) : texts.title}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {isRefused ? getFirstMessage(refusal.message_detail) : texts.text}
        </TextView>
        {!isRefused && validation.isLoaded && (
          <>
            <Status
              title={t('zeltotrade_activate_account_short')}
              isCompleted={validation.isShortValidated}
            />
            <Status title={t('zeltotrade_activate_account_full')} isCompleted={validation.isFullValidated} />
          </>
        )}
      </ScrollView>
      <View style={styles.button}>
        {hasButton && (
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={button.text}
            testID="modal-validation-button"
            onPress={button.onPress}
          />
        )}
      </View>
    </SafeAreaView>
  );
}

function Status({ title, isCompleted }: { title: string; isCompleted: boolean }) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.status}>
      <TextView fontSize="BodyM">{title}</TextView>
      <View style={[styles.badge, isCompleted && styles.done]}>
        <TextView fontSize="BodyS" fontType="Bold" textColor={isCompleted ? 'successDark' : 'primary'}>
          {t(
            isCompleted
              ? 'zeltotrade_activate_account_status_done'
              : 'zeltotrade_activate_account_status_pending',
          )}
        </TextView>
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    top: {
      height: '40%',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.warningLight,
    },
    close: { position: 'absolute', top: Spacing.space24V, right: Spacing.space12H },
    content: {
      flexGrow: 1,
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
      paddingVertical: Spacing.space24V,
    },
    status: { alignItems: 'center', gap: Spacing.space4V },
    badge: {
      paddingHorizontal: Spacing.space12H,
      paddingVertical: Spacing.space4V,
      borderRadius: 14,
      backgroundColor: theme.bg.primaryLightest,
    },
    done: { backgroundColor: theme.bg.successLight },
    button: { paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space16V },
  });
