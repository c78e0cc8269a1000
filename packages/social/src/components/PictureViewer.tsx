import { BaseModal, getWhiteTextColor, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { Image } from 'expo-image';
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { Picture } from '../records';

interface PictureViewerProps {
  pictures: readonly Picture[];
  isOpen: boolean;
  onClose: () => void;
}

/** Full-screen viewer for the pictures of a publication, one on each page. */
export const PictureViewer = ({ isOpen, ...viewerProps }: PictureViewerProps) =>
  isOpen ? <OpenViewer {...viewerProps} /> : null;

function OpenViewer({ pictures, onClose }: Omit<PictureViewerProps, 'isOpen'>) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const [index, setIndex] = useState(0);
  return (
    <BaseModal visible onClose={onClose} placement="screen">
      <SafeAreaView style={[styles.stage, { backgroundColor: theme.gray[900] }]}>
        <Pressable role="button" aria-label={t('close')} onPress={onClose} style={styles.close}>
          <NorvelaSvg name="CloseCross" width={20} height={20} color={{ fill: theme.gray[50] }} />
        </Pressable>
        <PictureSlider pictures={pictures} index={index} setIndex={setIndex} />
      </SafeAreaView>
    </BaseModal>
  );
}

interface PictureSliderProps {
  pictures: readonly Picture[];
  index: number;
  setIndex: (index: number) => void;
}

/** Pictures side by side, each as wide as the window. */
export function PictureSlider({ pictures, index, setIndex }: PictureSliderProps) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const { width } = useWindowDimensions();
  const pager = useRef<ComponentRef<typeof ScrollView>>(null);
  const hasSeveral = pictures.length > 1;
  return (
    <View style={styles.slider}>
      <ScrollView
        ref={pager}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={48}
        // Locking the application removes the viewer. After the unlock, it returns to the same picture.
        onContentSizeChange={() => pager.current?.scrollTo({ x: index * width, animated: false })}
        onScroll={({ nativeEvent }) => setIndex(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {pictures.map(({ url }) => (
          <Image
            key={url}
            source={url}
            placeholder={require('../assets/emptypic.png')}
            contentFit="contain"
            accessibilityLabel={t('zelto_social_picture')}
            style={{ width, height: '100%' }}
          />
        ))}
      </ScrollView>
      {hasSeveral && (
        <>
          <View style={[styles.count, { backgroundColor: theme.gray.transparent80Dark }]}>
            <TextView fontSize="BodyS" fontType="Bold" textColor={getWhiteTextColor(themeType)}>
              {`${index + 1}/${pictures.length}`}
            </TextView>
          </View>
          <View style={styles.dots}>
            {pictures.map(({ url }, dotIndex) => {
              const backgroundColor = dotIndex === index ? theme.textColor.primary : theme.gray[600];
              return <View key={url} style={[styles.dot, { backgroundColor }]} />;
            })}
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
