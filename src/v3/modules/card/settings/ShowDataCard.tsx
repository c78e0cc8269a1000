import { useFocusEffect } from '@react-navigation/native';
import {
  Alert,
  Card,
  NorvelaButton,
  NorvelaSkeleton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useExclusivePress,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { BlurView } from 'expo-blur';
import { useCallback, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useScreenTitle } from '@/app/shared/screens/useScreenTitle';
import { useHideFromRecording } from '@/app/shared/useHideFromRecording';
import { AnimationCopyClipboard } from '@/components/copy/AnimationCopyClipboard';
import { LoadError } from '@/components/LoadError';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { countryCodes } from '@/lib/core/countries';
import { cardActions } from '@/money/card/cardActions';
import { useCardState } from '@/money/card/cardData';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { logCardEvent, ZeltoCardEvents } from '../services/cardEvents';
import { useCardShowCardData } from './useCardShowCardData';

const PICTURE = { width: 320, height: 200 };

/** Screen with the card's number, expiry date and security code, which are masked at first. */
export default function ShowDataCard() {
  const { t } = useTranslation();
  const dispatch = useAppDispatch();
  const themedStyles = useThemeAwareObject(createStyles);
  const { mainCardState, mainCardType } = useCardState();
  const isVirtual = mainCardType === 'virtual';
  const isPaused = mainCardState === 'PAUSED';
  useHideFromRecording();
  useScreenTitle(t(isVirtual ? 'zelto_card_dashboard_virtual_card' : 'zelto_card_dashboard_physical_card'));

  const { run: unfreeze } = useExclusivePress(() => {
    logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_START);
    return dispatch(cardActions.pauseCard(false));
  });

  return (
    <ScrollView
      style={themedStyles.page}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
    >
      <Picture onUnfreeze={isPaused ? unfreeze : undefined} />
      {isVirtual ? (
        <Alert
          alertType="Default"
          hideClose
          widthAlert="100%"
          titleText={t('zelto_card_show_data_alert_title')}
          subtitle={t('zelto_card_show_data_alert_subtitle')}
        />
      ) : (
        <Issuer />
      )}
      {isPaused && (
        <Alert
          alertType="Loud"
          hideClose
          widthAlert="100%"
          numberOfLinesForTitle={2}
          titleText={t('zelto_card_show_data_alert_paused_title')}
          subtitle={t('zelto_card_show_data_alert_paused_subtitle')}
          showButton
          buttonName={t('zelto_card_show_data_alert_button')}
          onPressButton={unfreeze}
        />
      )}
      {!isPaused && <CardDetails />}
    </ScrollView>
  );
}

/** Picture of the card. A frozen card is blurred, with a button that unfreezes it. */
function Picture({ onUnfreeze }: { onUnfreeze?: () => void }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const window = useWindowDimensions();
  const width = Math.min(window.width - 2 * Spacing.space24H, PICTURE.width);
  return (
    <View style={styles.picture}>
      <ZeltoSvgIcon
        name="ZeltoCardHorizontalCard"
        width={width}
        height={(width * PICTURE.height) / PICTURE.width}
      />
      {onUnfreeze && (
        <BlurView intensity={20} tint="dark" style={styles.blur}>
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={t('zelto_card_dashboard_play_button_new')}
            onPress={onUnfreeze}
            style={({ pressed }) => [themedStyles.unfreeze, pressed && styles.pressed]}
          >
            <NorvelaSvg name="PauseCircle" width={24} height={24} color={{ fill: theme.textColor.primary }} />
          </Pressable>
        </BlurView>
      )}
    </View>
  );
}

/** Names the company that issues the plastic card, which depends on the country. */
function Issuer() {
  const { t } = useTranslation();
  const country = useSelector(({ user }: RootState) => user.data?.country);
  return (
    <TextView fontSize="BodyS" textColor="neutralLight">
      {t(
        country === countryCodes.BRAZIL
          ? 'products_zelto_card_dashboard_caption_BR'
          : 'products_zelto_card_dashboard_caption',
      )}
    </TextView>
  );
}

function CardDetails() {
  const dispatch = useAppDispatch();
  const { cardDetailsFetching, hasCurrentCardDetails } = useCardShowCardData();

  if (cardDetailsFetching) return <ShowDataCardSkeleton />;
  if (hasCurrentCardDetails) return <DataPanel />;
  return (
    <Card disabledOnPress>
      <LoadError onRetry={() => dispatch(cardActions.getCardDetails())} />
    </Card>
  );
}

/** The card's data, which is masked again when the customer leaves the screen or the lock screen appears. */
function DataPanel() {
  const { t } = useTranslation();
  const { cardDataNumbers = '', cardDataExpiration = '', cardDataCvv = '' } = useCardShowCardData();
  const [isShown, setShown] = useState(false);
  useFocusEffect(useCallback(() => () => setShown(false), []));

  return (
    <Card disabledOnPress>
      <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" isHeading>
        {t('zelto_card_dashboard_bottom_sheet_title')}
      </TextView>
      <Secret
        caption={t('number')}
        value={cardDataNumbers}
        mask={`**** **** **** ${cardDataNumbers.slice(-4)}`}
        isShown={isShown}
      />
      <View style={styles.columns}>
        <Secret
          caption={t('zelto_card_show_data_card_title_expired')}
          value={cardDataExpiration}
          mask="**/**"
          isShown={isShown}
        />
        <Secret
          caption={t('zelto_card_show_data_card_title_code')}
          value={cardDataCvv}
          mask="***"
          isShown={isShown}
        />
      </View>
      <View style={styles.toggle}>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="XSMALL"
          testID="show-button"
          text={t(
            isShown ? 'zelto_card_show_data_card_button_hide' : 'zelto_card_show_data_card_button_show',
          )}
          onPress={() => setShown(!isShown)}
        />
      </View>
    </Card>
  );
}

interface SecretProps {
  /** Translated. */
  caption: string;
  value: string;
  mask: string;
  isShown: boolean;
}

function Secret({ caption, value, mask, isShown }: SecretProps) {
  return (
    <View style={styles.secret}>
      <View style={styles.value}>
        <TextView fontSize="SubheadlineL" fontType="Bold" textAlign="Left">
          {isShown ? value : mask}
        </TextView>
        {isShown && value !== '' && (
          <AnimationCopyClipboard
            copy={value.replace(/\s/g, '')}
            isSecret
            onPressCopy={() => logCardEvent(ZeltoCardEvents.SELECT_ZELTO_CARD_COPY_DATA)}
          />
        )}
      </View>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {caption}
      </TextView>
    </View>
  );
}

function ShowDataCardSkeleton() {
  return (
    <NorvelaSkeleton>
      <View style={styles.skeleton} />
    </NorvelaSkeleton>
  );
}

const styles = StyleSheet.create({
  content: {
    gap: Spacing.space16V,
    paddingHorizontal: Spacing.space24H,
    paddingTop: Spacing.space8V,
    paddingBottom: Spacing.space24V,
  },
  picture: { alignSelf: 'center', borderRadius: 20, overflow: 'hidden' },
  blur: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.7 },
  columns: { flexDirection: 'row', gap: Spacing.space24H },
  secret: { flexGrow: 1, marginTop: Spacing.space16V, gap: 2 },
  value: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  toggle: { width: '30%', minWidth: 88, marginTop: Spacing.space20V },
  skeleton: { height: 210, borderRadius: 10 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: { flex: 1, backgroundColor: theme.bg.base },
    unfreeze: { padding: 16, borderRadius: 100, backgroundColor: theme.bg.primaryLighter },
  });
