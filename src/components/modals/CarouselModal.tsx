import { NorvelaButton, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Children, type ComponentRef, isValidElement, type ReactNode, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { openURL } from '@/platform/openURL';
import { BackX } from '../HeaderControls';
import { ModalNew } from './ModalNew';

interface CarouselItemProps {
  title?: string;
  description?: string;
  image?: ReactNode;
  /** Label of the link to `linkAction`. */
  link?: string;
  /** Web address. */
  linkAction?: string;
  /** Label of the modal's button while this page shows. */
  buttonText?: string;
}

interface CarouselModalProps {
  isVisible: boolean;
  /** The pages, each a `CarouselModal.Item`. */
  children?: ReactNode;
  /** Called by the button on the last page. */
  onConfirmPress?: () => unknown;
  buttonLoading?: boolean;
  closeable?: boolean;
  onClose?: () => void;
}

const HORIZONTAL_MARGINS = 2 * 20;
const CARD_PADDING = 32;

const usePageWidth = () => useWindowDimensions().width - HORIZONTAL_MARGINS - 2 * CARD_PADDING;

function Item({ title, description, image, link, linkAction }: CarouselItemProps) {
  const width = usePageWidth();
  return (
    <View style={[layout.page, { width }]}>
      {image}
      <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
        {title}
      </TextView>
      <TextView fontSize="Sm" textColor="neutralLight">
        {description}
      </TextView>
      {linkAction ? (
        <NorvelaButton
          buttonType="TEXT_LINK"
          buttonSize="LARGE"
          text={link}
          onPress={() => openURL(linkAction)}
        />
      ) : null}
    </View>
  );
}

/** Dialog with pages to swipe through. Its button leads to the next page, and confirms on the last one. */
export function CarouselModal({ isVisible, ...content }: CarouselModalProps) {
  const { theme } = useTheme();
  return (
    <ModalNew isVisible={isVisible} viewStyle={[layout.card, { backgroundColor: theme.bg.base }]}>
      {/* The modal unmounts its content when it has closed, so it opens at the first page again. */}
      <Pages {...content} />
    </ModalNew>
  );
}

function Pages({
  children,
  onConfirmPress,
  buttonLoading,
  closeable = false,
  onClose,
}: Omit<CarouselModalProps, 'isVisible'>) {
  const styles = useThemeAwareObject(createStyles);
  const width = usePageWidth();
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null);
  const [page, setPage] = useState(0);
  // The page to which the button is scrolling, until that page is reached.
  const targetPage = useRef<number>(undefined);

  const pages = Children.toArray(children).filter((child) => isValidElement<CarouselItemProps>(child));
  const isLast = page >= pages.length - 1;

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const visiblePage = Math.round(nativeEvent.contentOffset.x / width);
    if (targetPage.current !== undefined && targetPage.current !== visiblePage) return;
    targetPage.current = undefined;
    setPage(visiblePage);
  };
  const handlePress = () => {
    if (isLast) return onConfirmPress?.();
    targetPage.current = page + 1;
    setPage(page + 1);
    scrollRef.current?.scrollTo({ x: width * (page + 1), animated: true });
    return undefined;
  };

  return (
    <>
      {closeable && <BackX onPress={() => onClose?.()} style={layout.close} />}
      <ScrollView
        ref={scrollRef}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={handleScroll}
        onScrollBeginDrag={() => {
          targetPage.current = undefined;
        }}
        style={[layout.pages, { width }]}
      >
        {pages}
      </ScrollView>
      <View style={layout.dots}>
        {pages.map((item, index) => (
          <View key={item.key} style={[styles.dot, index === page && styles.current]} />
        ))}
      </View>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={pages[page]?.props.buttonText}
        loading={buttonLoading}
        onPress={handlePress}
      />
    </>
  );
}

CarouselModal.Item = Item;

const layout = StyleSheet.create({
  card: { paddingHorizontal: CARD_PADDING, paddingVertical: 24 },
  close: { alignSelf: 'flex-start', marginLeft: -16, marginTop: -12 },
  pages: { flexGrow: 0, flexShrink: 1 },
  page: { alignItems: 'center', gap: 12 },
  dots: { flexDirection: 'row', gap: 10, marginVertical: 20 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: theme.stroke.neutralLighter },
    current: { backgroundColor: theme.bg.primary },
  });
