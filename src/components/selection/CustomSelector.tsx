import { type TextAlignName, TextView } from '@zelto/norvela';
import { type ComponentType, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type PickerListProps, SelectorPicker } from './SelectorPicker';
import { SelectorPreview } from './SelectorPreview';
import type { PreviewControls, SelectorRecord } from './selectorRecord';

interface CustomSelectorProps<Item extends SelectorRecord> extends PickerListProps<Item> {
  onSelect: (item: Item) => void;
  /** The line above the preview. */
  label?: string;
  titleAlign?: TextAlignName;
  /** Renders the chosen record. */
  preview?: ComponentType<Partial<Item> & PreviewControls>;
  previewStyle?: StyleProp<ViewStyle>;
  contentStyles?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Called whenever the bottom sheet opens or closes. */
  onToggle?: () => void;
  /** Called when the customer opens or closes the bottom sheet, but not when a choice closes it. */
  onTouchPicker?: () => void;
}

/** Selector for long lists: shows the chosen record, and opens a bottom sheet with titled sections. */
export function CustomSelector<Item extends SelectorRecord>({
  selected,
  onSelect,
  label = '',
  titleAlign = 'Center',
  preview: Preview = SelectorPreview,
  previewStyle,
  contentStyles,
  disabled = false,
  onToggle,
  onTouchPicker,
  ...listProps
}: CustomSelectorProps<Item>) {
  const [isOpen, setOpen] = useState(false);

  const toggle = () => {
    onTouchPicker?.();
    onToggle?.();
    setOpen(!isOpen);
  };
  const handleSelect = (item: Item) => {
    onSelect(item);
    setOpen(false);
    onToggle?.();
  };

  const enabledColor = isOpen ? 'primary' : 'successDark';
  const selectedItem: Partial<Item> = selected ?? {};
  return (
    <>
      {label ? (
        <TextView
          fontSize="BodyS"
          textColor={disabled ? 'disabled' : enabledColor}
          textAlign={titleAlign}
          style={{ width: '100%' }}
          nativeProps={{ 'aria-disabled': disabled }}
        >
          {label}
        </TextView>
      ) : null}
      <Preview
        {...selectedItem}
        onPress={toggle}
        disabled={disabled}
        previewStyle={previewStyle}
        contentStyles={contentStyles}
      />
      <SelectorPicker
        {...listProps}
        selected={selected}
        isVisible={isOpen && !disabled}
        title={label || listProps.sectionTitles[0]}
        onSelect={handleSelect}
        onClose={toggle}
      />
    </>
  );
}
