import { NorvelaTag, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView } from 'react-native';
import { host } from '../host';
import { SEGMENT_EVENTS } from '../ui/events';
import { DAPP_CATEGORIES, type DappCategory } from './directory';

interface CategoryTagsProps {
  selected: DappCategory;
  onSelect: (category: DappCategory) => void;
}

/** The categories of the application directory, as tags in one line that scrolls. */
export function CategoryTags({ selected, onSelect }: CategoryTagsProps) {
  const { t } = useTranslation();

  const handleSelect = (category: DappCategory) => {
    // The event names the category that was selected before.
    host.track(SEGMENT_EVENTS.SELECT_DAPP_FILTER, { category: selected });
    onSelect(category);
  };

  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={contentStyle}
      style={scrollViewStyle}
    >
      {DAPP_CATEGORIES.map(({ key, labelKey }, index) => (
        <NorvelaTag
          key={key}
          testID={`tag-content-${index}`}
          text={t(labelKey)}
          status={key === selected}
          onPress={() => handleSelect(key)}
        />
      ))}
    </ScrollView>
  );
}

const contentStyle = { gap: Spacing.space8H };
const scrollViewStyle = { flexGrow: 0 };
