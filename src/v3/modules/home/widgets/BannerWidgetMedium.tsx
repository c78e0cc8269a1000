import {
  type BannerType,
  type BgKey,
  BottomSheet,
  EnumNorvelaBannerTypes,
  NorvelaBanner,
  Spacing,
  type TextColorKey,
  TextView,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Image } from 'expo-image';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CarouselModal } from '@/components/modals/CarouselModal';
import type { RootState } from '@/store/rootReducer';
import type { ContentItem } from '@/store/slices/content';
import { ModuleItem } from '../frame/ModuleItem';
import { handleNoticeActionPress, handleNoticePress } from './notices';

const GAP = 16;
const HEIGHT = 82;

/** Widget with the exchange's current notices, side by side. */
export function BannerWidgetMedium() {
  const { promotionsContent } = useSelector((state: RootState) => state.content);
  const [width, setWidth] = useState(0);
  const notices = Array.isArray(promotionsContent) ? undefined : (promotionsContent.data ?? []);

  // If there are no notices, or they couldn't be loaded, the widget takes no space.
  if (notices?.length === 0) return null;
  return (
    <ModuleItem type="Banner" backgroundColor="base" isLoading={!notices}>
      <View style={styles.strip} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
        {width > 0 && (
          <ScrollView
            horizontal
            bounces={false}
            showsHorizontalScrollIndicator={false}
            snapToInterval={width + GAP}
            // Browsers ignore `snapToInterval`, but with paging they stop at each notice.
            pagingEnabled={Platform.OS === 'web'}
            disableIntervalMomentum
            decelerationRate={Platform.OS === 'android' ? 0.5 : 'fast'}
            contentContainerStyle={styles.notices}
          >
            {notices?.map((item, index) => (
              <NoticeItem key={item.content_uuid} item={item} index={index} width={width} />
            ))}
          </ScrollView>
        )}
      </View>
    </ModuleItem>
  );
}

const getBannerType = (variant = ''): BannerType =>
  variant in EnumNorvelaBannerTypes ? (variant as BannerType) : 'WalletOne';

interface NoticeItemProps {
  item: ContentItem;
  index: number;
  width: number;
}

function NoticeItem({ item, index, width }: NoticeItemProps) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  const { title, variant, url_image, code, extra, type } = item;
  return (
    <View style={{ width }}>
      <NorvelaBanner
        size="Small"
        type={getBannerType(variant)}
        title={t(title)}
        backgroundColor={extra?.background_color as BgKey[] | undefined}
        textColor={extra?.text_color as TextColorKey | undefined}
        testID={`notice-content-${code}`}
        icon={
          url_image
            ? (size) => <Image source={url_image} contentFit="contain" accessibilityLabel="" style={size} />
            : undefined
        }
        handleOnPress={() => handleNoticePress(item, index, () => setOpen(true))}
      />
      {type === 'slider' && (
        <CarouselModal
          isVisible={isOpen}
          closeable
          onClose={() => setOpen(false)}
          onConfirmPress={() => setOpen(false)}
        >
          {extra?.slider?.map((slide) => (
            <CarouselModal.Item
              key={slide.image + slide.title}
              title={t(slide.title)}
              description={t(slide.description)}
              buttonText={t(slide.button)}
              link={slide.link && t(slide.link)}
              linkAction={slide.link_action}
              image={
                <Image source={slide.image} contentFit="contain" accessibilityLabel="" style={styles.slide} />
              }
            />
          ))}
        </CarouselModal>
      )}
      {type === 'bottomsheet' && (
        <NoticeItemBottomSheet show={isOpen} onClose={() => setOpen(false)} item={item} />
      )}
    </View>
  );
}

interface NoticeItemBottomSheetProps {
  show: boolean;
  onClose: () => void;
  item: ContentItem;
}

function NoticeItemBottomSheet({ show, onClose, item }: NoticeItemBottomSheetProps) {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  const title = t(item.extra?.title ?? item.title);
  return (
    <BottomSheet isList show={show} onClose={onClose} title={title}>
      {item.extra?.action_items?.map((row) => (
        <Pressable
          key={row.headline}
          role="button"
          onPress={() => {
            handleNoticeActionPress(item, row);
            onClose();
          }}
          style={({ pressed }) => [themedStyles.row, pressed && styles.pressed]}
        >
          <Image source={row.image} contentFit="contain" accessibilityLabel="" style={styles.icon} />
          <View style={styles.texts}>
            <RowText text={row.headline} isHeadline textAlign="Left" />
            <RowText text={row.supporting_text} textAlign="Left" />
          </View>
          <View>
            <RowText text={row.headline_2} isHeadline textAlign="Right" />
            <RowText text={row.supporting_text_2} textAlign="Right" />
          </View>
        </Pressable>
      ))}
    </BottomSheet>
  );
}

interface RowTextProps {
  text: string | undefined;
  isHeadline?: boolean;
  textAlign: 'Left' | 'Right';
}

function RowText({ text, isHeadline = false, textAlign }: RowTextProps) {
  const { t } = useTranslation();
  if (!text) return null;
  return (
    <TextView
      fontSize={isHeadline ? 'BodyM' : 'BodyS'}
      fontType={isHeadline ? 'Bold' : 'Regular'}
      textColor={isHeadline ? 'neutralDarker' : 'neutralLight'}
      textAlign={textAlign}
      nativeProps={{ numberOfLines: 1 }}
    >
      {t(text)}
    </TextView>
  );
}

const styles = StyleSheet.create({
  strip: { width: '100%', minHeight: HEIGHT },
  notices: { gap: GAP },
  slide: { width: 200, height: 200 },
  icon: { width: 28, height: 28 },
  texts: { flex: 1, gap: 2 },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      minHeight: 60,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: theme.stroke.neutralLighter,
    },
  });
