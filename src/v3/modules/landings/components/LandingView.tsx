import {
  type BgKey,
  NorvelaButton,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Page } from '@/components/Page';
import { openURL } from '@/platform/openURL';

interface LandingButton {
  label: string;
  onPress: () => void;
}

interface LandingViewProps {
  /** On the coloured band above the texts. */
  picture: ReactNode;
  bandColor: BgKey;
  /** Translated. */
  title: string;
  children: ReactNode;
  buttonPrimary?: LandingButton;
  buttonSecondary?: LandingButton;
}

/** Layout of a landing page: a picture, texts, and buttons that open what the page is about. */
export function LandingView({
  picture,
  bandColor,
  title,
  children,
  buttonPrimary,
  buttonSecondary,
}: LandingViewProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Page hasNoMargins>
      <ScrollView bounces={false} showsVerticalScrollIndicator={false}>
        <View style={[styles.band, { backgroundColor: theme.bg[bandColor] }]}>{picture}</View>
        <View style={styles.panel}>
          <TextView fontSize="DisplayM" fontType="Bold" textAlign="Left" isHeading>
            {title}
          </TextView>
          {children}
        </View>
      </ScrollView>
      {(buttonPrimary || buttonSecondary) && (
        <View style={styles.footer}>
          {buttonPrimary && (
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={buttonPrimary.label}
              onPress={buttonPrimary.onPress}
            />
          )}
          {buttonSecondary && (
            <NorvelaButton
              buttonType="SECONDARY"
              buttonSize="LARGE"
              text={buttonSecondary.label}
              onPress={buttonSecondary.onPress}
            />
          )}
        </View>
      )}
    </Page>
  );
}

interface BlockTextLandingProps {
  title: string;
  subtitle: string;
  /** A web address, with or without its scheme. */
  textLink?: string;
}

export function BlockTextLanding({ title, subtitle, textLink = '' }: BlockTextLandingProps) {
  const openLink = () => {
    const url = textLink.startsWith('https://') ? textLink : `https://${textLink}`;
    openURL(url).catch(() => undefined);
  };
  return (
    <View style={blocks.block}>
      <TextView fontSize="HeadelineM" fontType="Bold" textAlign="Left" isHeading>
        {title}
      </TextView>
      <TextView fontSize="BodyM" textAlign="Left" textColor="neutralDark">
        {subtitle}
      </TextView>
      {textLink ? (
        <TextView
          fontSize="BodyM"
          fontType="Bold"
          textColor="primary"
          textAlign="Left"
          nativeProps={{ role: 'link', onPress: openLink }}
        >
          {textLink}
        </TextView>
      ) : null}
    </View>
  );
}

const blocks = StyleSheet.create({ block: { gap: Spacing.space8V } });

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    band: { alignItems: 'center', paddingTop: Spacing.space12V, paddingBottom: 40 },
    panel: {
      gap: Spacing.space24V,
      marginTop: -24,
      padding: Spacing.space20H,
      borderTopLeftRadius: 24,
      borderTopRightRadius: 24,
      backgroundColor: theme.bg.base,
    },
    footer: {
      gap: Spacing.space8V,
      paddingHorizontal: Spacing.space20H,
      paddingVertical: Spacing.space12V,
      borderTopWidth: 1,
      borderTopColor: theme.stroke.neutralLighter,
      backgroundColor: theme.bg.base,
    },
  });
