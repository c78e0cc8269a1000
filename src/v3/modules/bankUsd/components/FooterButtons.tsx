import { NorvelaButton, Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { logEvent } from '@/app/shared/analytics';

export interface FooterButtonConfig {
  label: string;
  onPress: () => unknown;
  disabled?: boolean;
  /** What the customer agrees to by a press, such as a price. See `terms` of `NorvelaButton`. */
  terms?: unknown;
  event: { name: string; params?: Record<string, string> };
}

export interface FooterButtonsProps {
  primaryButton?: FooterButtonConfig;
  secondaryButton?: FooterButtonConfig;
  textLinkButton?: FooterButtonConfig;
}

/** Buttons at the bottom of the screens for the US dollar account. */
export function FooterButtons({ primaryButton, secondaryButton, textLinkButton }: FooterButtonsProps) {
  const buttons = [
    { config: primaryButton, type: 'PRIMARY', testID: 'savings-accounts-pay-btn' },
    { config: secondaryButton, type: 'SECONDARY', testID: 'savings-accounts-pay-btn' },
    { config: textLinkButton, type: 'TEXT_LINK', testID: 'savings-accounts-cancel-btn' },
  ] as const;

  const handlePress = ({ event, onPress }: FooterButtonConfig) => {
    logEvent({ segment: event });
    return onPress();
  };

  return (
    <View style={styles.buttons}>
      {buttons.map(
        ({ config, type, testID }) =>
          config && (
            <NorvelaButton
              key={type}
              testID={testID}
              buttonType={type}
              buttonSize="LARGE"
              text={config.label}
              disabled={config.disabled}
              terms={config.terms}
              onPress={() => handlePress(config)}
            />
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({ buttons: { gap: Spacing.space8V } });
