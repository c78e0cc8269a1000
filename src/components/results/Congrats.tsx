import { useNavigation } from '@react-navigation/native';
import {
  type BgKey,
  Card,
  NorvelaButton,
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { ResultKind } from '@/money/transactions/resultModel';
import { normalizeVertical } from '@/styles/scaling';
import { SingleLineText } from '../SingleLineText';

const STATUS_COLOR: Record<ResultKind, BgKey> = { SUCCESS: 'success', ERROR: 'error', PENDING: 'warning' };
const STATUS_ICON_NAME: Record<ResultKind, NorvelaSvgName> = {
  SUCCESS: 'IllustrationSuccess',
  ERROR: 'IllustrationError',
  PENDING: 'IllustrationWarning',
};
const STATUS_ICON_SIZE = normalizeVertical(123);
const BACK_ICON_SIZE = 24;

export type CongratsButton =
  { show: false } | { show: boolean; text: string; onPress: () => void; testID: string };

export const NO_BUTTON: CongratsButton = { show: false };

export interface CongratsProps {
  status: ResultKind;
  title: string;
  subtitle?: string;
  /** The large amount, and what it is worth. */
  additionalInfo?: { text?: string; description?: string };
  /** Content below the card: a text, and a second card. */
  detail?: { showText?: boolean; text?: string; showCardContent?: boolean; CardContent?: ReactNode };
  primaryButton: CongratsButton;
  secondaryButton: CongratsButton;
  /** A link in the card. */
  tertiaryButton: CongratsButton;
}

/** Full-screen result of a transaction, with buttons to go on. */
export function Congrats({
  status,
  title,
  subtitle,
  additionalInfo,
  detail,
  primaryButton,
  secondaryButton,
  tertiaryButton,
}: CongratsProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const { base } = theme.bg;
  // With the base colour three times, the colour of the status fades out within the upper third.
  const gradient = [theme.bg[STATUS_COLOR[status]], base, base, base] as const;
  return (
    <LinearGradient colors={gradient} style={styles.screen}>
      <SafeAreaView style={styles.screen}>
        <CloseCross status={status} />
        <ScrollView
          alwaysBounceVertical={false}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.content}
        >
          <Card disabledOnPress style={styles.card}>
            <NorvelaSvg name={STATUS_ICON_NAME[status]} width={STATUS_ICON_SIZE} height={STATUS_ICON_SIZE} />
            <TextView
              fontSize="HeadlineL"
              fontType="Bold"
              style={styles.title}
              isHeading
              nativeProps={{ accessibilityLiveRegion: 'polite' }}
            >
              {title}
            </TextView>
            {subtitle ? (
              <TextView fontSize="SubheadlineL" textColor="neutralLight" style={styles.subtitle}>
                {subtitle}
              </TextView>
            ) : null}
            {additionalInfo?.text ? (
              <View style={styles.amounts}>
                <SingleLineText fontSize="HeadlineL" fontType="Bold">
                  {additionalInfo.text}
                </SingleLineText>
                {additionalInfo.description ? (
                  <SingleLineText fontSize="HeadlineL" fontType="Bold" textColor="neutralLight">
                    {additionalInfo.description}
                  </SingleLineText>
                ) : null}
              </View>
            ) : null}
            <ResultButton button={tertiaryButton} type="TEXT_LINK" style={styles.link} />
          </Card>
          {detail?.showText ? (
            <TextView fontSize="BodyS" textColor="neutralLight" style={styles.below}>
              {detail.text}
            </TextView>
          ) : null}
          {detail?.showCardContent ? (
            <Card disabledOnPress style={[styles.below, styles.detail]}>
              {detail.CardContent}
            </Card>
          ) : null}
        </ScrollView>
        <View style={styles.buttons}>
          <ResultButton button={primaryButton} type="PRIMARY" />
          <ResultButton button={secondaryButton} type="SECONDARY" />
        </View>
      </SafeAreaView>
    </LinearGradient>
  );
}

function CloseCross({ status }: Pick<CongratsProps, 'status'>) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const navigation = useNavigation();
  return (
    <View style={styles.header}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('close')}
        testID="btn-congrats-close"
        onPress={navigation.goBack}
        style={styles.close}
      >
        <NorvelaSvg
          name="CloseCross"
          width={BACK_ICON_SIZE}
          height={BACK_ICON_SIZE}
          // The green is the same in both themes, unlike the colours of the other results.
          color={{ fill: status === 'SUCCESS' ? theme.gray[50] : theme.textColor.neutralLightest }}
        />
      </Pressable>
    </View>
  );
}

interface ResultButtonProps {
  button: CongratsButton;
  type: 'PRIMARY' | 'SECONDARY' | 'TEXT_LINK';
  style?: object;
}

function ResultButton({ button, type, style }: ResultButtonProps) {
  const isShown = 'text' in button && button.show;
  if (!isShown) return null;

  const { text, onPress, testID } = button;
  return (
    <View style={style}>
      <NorvelaButton buttonType={type} buttonSize="LARGE" text={text} onPress={onPress} testID={testID} />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1 },
    header: { height: normalizeVertical(52), flexDirection: 'row', justifyContent: 'flex-end' },
    close: { width: 72, alignItems: 'center', justifyContent: 'center' },
    content: { flexGrow: 1, padding: 24 },
    card: {
      width: '100%',
      alignItems: 'center',
      paddingVertical: Spacing.space24V,
      backgroundColor: theme.bg.neutralLightest,
    },
    title: { marginTop: 24 },
    subtitle: { width: '100%', marginTop: 24 },
    amounts: { width: '100%', marginTop: 16, gap: 4 },
    link: { width: '100%', marginTop: 16 },
    below: { width: '100%', marginTop: 24 },
    detail: { flexDirection: 'row' },
    buttons: { gap: 12, paddingHorizontal: 24, paddingBottom: 24 },
  });
