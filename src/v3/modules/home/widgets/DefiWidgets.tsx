import { NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { openRoute } from '@/app/shared/navigation';
import { requireValidation } from '@/app/shared/validationPrompt';
import { InfoSheet } from '@/components/InfoSheet';
import { SectionTitle } from '@/components/SectionTitle';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { useValidationStatus } from '@/lib/core/useValidationStatus';
import { useResources } from '@/money/resources/useResources';
import { investmentsResource, offersResource } from '@/money/yields/defiResources';
import { investmentsSelector } from '@/money/yields/useDefi';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { ModuleItem, type ModuleItemProps } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';
import { Events, useHomeEvents, type WidgetPlace } from '../services/homeEvents';
import { DefiData } from './DefiData';

/** The same in every language. */
const PRODUCT_NAME = 'DeFi';

const openDefi = () => openRoute({ name: 'Defi' });

/** Whether the customer has yet to pass the identity check, and so can't have investments. */
function useNeedsValidation(): boolean {
  const validationStatus = useValidationStatus();
  return validationStatus.isLoaded && !validationStatus.isFullValidated;
}

/** Widget with the customer's investments in DeFi protocols, or an invitation if there are none. */
export function DefiWidgetMedium(props: WidgetProps) {
  return <DefiCard type="Medium" disabledOnPress {...useInvestmentsLoad(props)} />;
}

/** Like `DefiWidgetMedium`, but a press on the card opens DeFi. */
export function DefiWidgetSmall({ position, size }: WidgetProps) {
  const needsValidation = useNeedsValidation();
  const { sendEvent } = useHomeEvents({ position, size });
  return (
    <DefiCard
      type="Small"
      hasControls
      validationModal={{ show: needsValidation }}
      {...useInvestmentsLoad({ position, size })}
      onPress={() => {
        sendEvent({ nameEvent: Events.SelectModuleDefiProduct });
        openDefi();
      }}
    />
  );
}

/**
 * Loads the customer's investments. The invitation is shown only once it is certain that there are none.
 * Without the identity check there can't be any, so it is shown at once.
 */
function useInvestmentsLoad({ position, size }: WidgetPlace): Pick<ModuleItemProps, 'isLoading' | 'error'> {
  const needsValidation = useNeedsValidation();
  const { state, retry } = useResources(investmentsResource);
  useResources(offersResource);
  return {
    isLoading: !needsValidation && state === 'loading',
    error: {
      showError: !needsValidation && state === 'error',
      onPressRetrieve: retry,
      eventParams: { position, size, moduleName: ModuleName.Defi, errorType: ModuleErrorTypes.Backend },
    },
  };
}

function DefiCard(props: ModuleItemProps) {
  const { t } = useTranslation();
  const [showInfo, setShowInfo] = useState(false);
  const needsValidation = useNeedsValidation();
  const hasInvestments = useSelector((state: RootState) => investmentsSelector(state).length > 0);

  return (
    <>
      <ModuleItem {...props}>
        {!needsValidation && hasInvestments ? (
          <DefiData onOpen={openDefi} />
        ) : (
          <Onboarding onInfo={() => setShowInfo(true)} />
        )}
      </ModuleItem>
      {/* Outside the card: in browsers, a press inside the bottom sheet would also press the card. */}
      <InfoSheet
        isVisible={showInfo}
        onClose={() => setShowInfo(false)}
        title={t('bottom_sheet_defi_title')}
        text={t('bottom_sheet_defi_text')}
      />
    </>
  );
}

function Onboarding({ onInfo }: { onInfo: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const dispatch = useAppDispatch();
  return (
    <View style={styles.invitation}>
      <ZeltoSvgIcon name="OnboardingModalDefi" width={96} height={96} />
      <View style={styles.texts}>
        <View style={styles.title}>
          <SectionTitle>{PRODUCT_NAME}</SectionTitle>
          <Pressable role="button" aria-label={t('bottom_sheet_defi_title')} hitSlop={14} onPress={onInfo}>
            <NorvelaSvg name="Info" width={16} height={16} color={{ fill: theme.textColor.primary }} />
          </Pressable>
        </View>
        <TextView fontSize="BodyM" textAlign="Left">
          {t('zelto_defi_dashboard_card_header_subtitble')}
        </TextView>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="SMALL"
          text={t('zelto_defi_dashboard_card_button_text')}
          testID="home-widget-zelto-onboarding-defi"
          onPress={() => dispatch(requireValidation('full', openDefi))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // In a half-width widget, the texts wrap below the picture.
  invitation: {
    width: '100%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: Spacing.space16H,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 120, gap: 8 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
