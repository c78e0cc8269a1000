import { NorvelaButton, UnreadCover } from '@zelto/norvela';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import type { Deadline } from '@/money/quotes/deadline';

type PromiseButtonProps = ComponentProps<typeof NorvelaButton> & {
  /** Until when the price holds; each new price has another one. */
  deadline: Deadline | undefined;
};

/** Agrees to a promised price. After each new one it waits until that can have been read. */
export const PromiseButton = ({ deadline, ...button }: PromiseButtonProps) => (
  <View>
    <NorvelaButton {...button} />
    <UnreadCover sight={deadline} always />
  </View>
);
