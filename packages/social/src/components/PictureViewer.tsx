import { NorvelaSvg, TextView, UnreadCover, useTheme, whiteText } from '@zelto/norvela';
import { Image } from 'expo-image';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Modal, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { Picture } from '../records';

interface PictureViewerProps {
  pictures: readonly Picture[];
  isOpen: boolean;
  onClose: () => void;
}

/** The pictures of a publication, one to a page, over everything else. */
export function PictureViewer({ pictures, isOpen, onClose }: PictureViewerProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  if (!isOpen) return null;
  return (
    <Modal animationType="fade" transparent statusBarTranslucent onRequestClose={onClose}>
      <SafeAreaView style={[styles.stage, { backgroundColor: theme.gray[900] }]}>
        <Pressable role="button" aria-label={t('close')} onPress={onClose} style={styles.close}>
          <NorvelaSvg name="CloseCross" width={20} height={20} color={{ fill: theme.gray[50] }} />
        </Pressable>
        <PictureSlider pictures={pictures} />
        <UnreadCover sight />
      </SafeAreaView>
    </Modal>
  );
}

function PictureSlider({ pictures }: { pictures: readonly Picture[] }) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const { width } = useWindowDimensions();
  const [index, setIndex] = useState(0);
  const hasSeveral = pictures.length > 1;
  return (
    <View style={styles.slider}>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={48}
        onScroll={({ nativeEvent }) => setIndex(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {pictures.map(({ url }) => (
          <Image
            key={url}
            source={url}
            contentFit="contain"
            accessibilityLabel={t('zelto_social_picture')}
            style={{ width, height: '100%' }}
          />
        ))}
      </ScrollView>
      {hasSeveral && (
        <>
          <View style={[styles.count, { backgroundColor: theme.gray.transparent80Dark }]}>
            <TextView fontSize="BodyS" fontType="Bold" textColor={whiteText(themeType)}>
              {`${index + 1}/${pictures.length}`}
            </TextView>
          </View>
          <View style={styles.dots}>
            {pictures.map(({ url }, position) => (
              <View
                key={url}
                style={[
                  styles.dot,
                  { backgroundColor: position === index ? theme.textColor.primary : theme.gray[600] },
                ]}
              />
            ))}
          </View>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  stage: { flex: 1 },
  close: {
    width: 44,
    height: 44,
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    margin: 8,
  },
  slider: { flex: 1 },
  count: {
    position: 'absolute',
    top: 8,
    left: 16,
    borderRadius: 12,
    paddingHorizontal: 10,
    paddingVertical: 4,
  },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6, padding: 16 },
  dot: { width: 6, height: 6, borderRadius: 3 },
});
