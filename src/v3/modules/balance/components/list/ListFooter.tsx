import { NorvelaButton, NorvelaSvg } from '@zelto/norvela';

interface ListFooterProps {
  text: string;
  iconName: 'ChevronUp' | 'ChevronDown' | 'ChevronRight';
  onPress?: () => void;
}

/** Text button below a list that shows more or less of it, or opens another screen. */
export const ListFooter = ({ text, iconName, onPress }: ListFooterProps) => (
  <NorvelaButton
    buttonType="TEXT_LINK"
    buttonSize="LARGE"
    text={text}
    onPress={() => onPress?.()}
    showIcon
    icon={(_size, fill) => <NorvelaSvg name={iconName} width={12} height={12} color={{ fill }} />}
  />
);
