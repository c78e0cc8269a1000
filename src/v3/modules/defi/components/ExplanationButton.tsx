import { NorvelaSvg, useTheme } from '@zelto/norvela';
import { useState } from 'react';
import { Pressable } from 'react-native';
import { InfoSheet } from '@/components/InfoSheet';

/** Info icon that opens an explanation in a bottom sheet. `title` and `text` are already translated. */
export function ExplanationButton({ title, text }: { title: string; text: string }) {
  const { theme } = useTheme();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Pressable role="button" aria-label={text} hitSlop={14} onPress={() => setOpen(true)}>
        <NorvelaSvg name="Info" width={16} height={16} color={{ fill: theme.textColor.neutralLight }} />
      </Pressable>
      <InfoSheet isVisible={isOpen} onClose={() => setOpen(false)} title={title} text={text} />
    </>
  );
}
