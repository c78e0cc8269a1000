import { ScrollView, StyleSheet } from 'react-native';
import { CheckBoxLight, type CheckBoxLightProps } from './CheckBoxLight';

/** Properties of an item's card. They override those that the list sets. */
type CardRecord = Pick<CheckBoxLightProps, 'title'> & Partial<CheckBoxLightProps>;

interface SelectCheckboxProps<Item extends CardRecord> {
  collection: readonly Item[];
  selected?: Item;
  onSelect: (item: Item) => void;
}

/** List of cards, of which the customer chooses one. */
export function SelectCheckbox<Item extends CardRecord>({
  collection,
  selected,
  onSelect,
}: SelectCheckboxProps<Item>) {
  return (
    <ScrollView bounces={false} showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
      {collection.map((item) => (
        <CheckBoxLight
          key={item.title}
          checked={item === selected}
          checkBoxChangedCallback={() => onSelect(item)}
          {...item}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ content: { alignItems: 'center' } });
