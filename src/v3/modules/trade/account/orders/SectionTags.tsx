import { NorvelaTag, Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { SectionTitle } from '@/components/SectionTitle';

interface SectionTag {
  text: string;
  /** Whether the tag is selected. */
  status: boolean;
  onPress: () => void;
  testID: string;
}

/** A titled group of filter tags. */
export function SectionTags({ title, tags }: { title: string; tags: readonly SectionTag[] }) {
  return (
    <View style={styles.section}>
      <SectionTitle>{title}</SectionTitle>
      <View style={styles.tags}>
        {tags.map((tag) => (
          <NorvelaTag key={tag.testID} type="MultipleSelection" iconPosition="Right" {...tag} />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: Spacing.space12V },
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.space8H },
});
