import { NorvelaButton, UnreadCover } from '@zelto/norvela';
import { View } from 'react-native';

interface AgreeButtonProps {
  text: string;
  testID: string;
  disabled: boolean;
  loading?: boolean;
  /** All that may change by itself of what the press agrees to. */
  terms: readonly (string | undefined)[];
  onPress: () => unknown;
}

/** Agrees to what stands on the screen. After each change of that it waits until the new terms can have been read. */
export const AgreeButton = ({ terms, ...button }: AgreeButtonProps) => (
  <View>
    <NorvelaButton {...button} buttonType="PRIMARY" buttonSize="LARGE" />
    <UnreadCover sight={!button.disabled && terms.filter(Boolean).join()} always />
  </View>
);
