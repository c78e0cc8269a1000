import { useNavigation } from '@react-navigation/native';
import {
  HeaderBar,
  Loader,
  Spacing,
  TextView,
  type TextViewProps,
  type Theme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ComponentRef, ComponentType, ReactNode, Ref } from 'react';
import {
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { BackwardChevron, BackX } from './HeaderControls';

interface ShouldRenderProps {
  shouldRender: () => boolean;
  loader?: ReactNode;
  children?: ReactNode;
}

/** Shows the loader until `shouldRender` returns true. */
function ShouldRender({ shouldRender, loader = <Loader />, children }: ShouldRenderProps) {
  return shouldRender() ? children : loader;
}

export interface LayoutProps {
  title?: string;
  titleStyles?: TextViewProps['style'];
  titleContainerStyles?: StyleProp<ViewStyle>;
  showBack?: boolean;
  /** Shows a close button instead of the back chevron. */
  showX?: boolean;
  /** Called instead of going back one screen. */
  onPressHeaderBtn?: () => void;
  /** A light cross, for dark and photo backgrounds. */
  opposite?: boolean;
  headerComponent?: ReactNode;
  rightAction?: ReactNode;
  children?: ReactNode;
  mainContainerStyle?: StyleProp<ViewStyle>;
  noPadding?: boolean;
  useScrollView?: boolean;
  /** Makes the content exactly as high as the visible area, instead of letting it grow with its children. */
  displayAsView?: boolean;
  scrollRef?: Ref<ComponentRef<typeof ScrollView>>;
  scrollRefreshControl?: ScrollViewProps['refreshControl'];
  onScroll?: ScrollViewProps['onScroll'];
  scrollBounces?: boolean;
  scrollShowsVerticalScrollIndicator?: boolean;
  scrollStyle?: StyleProp<ViewStyle>;
  scrollContainerStyle?: StyleProp<ViewStyle>;
  BottomComponent?: ComponentType;
  bottomComponent?: ReactNode;
  /** Gives the bottom components rounded corners and a shadow, like a raised sheet. */
  showBottomComponentAbove?: boolean;
  bottomComponentContainerStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  difusse?: boolean;
  shouldRender?: () => boolean;
  loader?: ReactNode;
}

/** The frame of a whole screen: a header row and a body, which scroll together, and a fixed bottom. */
export function Layout({ shouldRender = () => true, loader, ...frameProps }: LayoutProps) {
  return (
    <ShouldRender shouldRender={shouldRender} loader={loader}>
      <Frame {...frameProps} />
    </ShouldRender>
  );
}

function Frame({ scrollRef, ...props }: Omit<LayoutProps, 'shouldRender' | 'loader'>) {
  const styles = useThemeAwareObject(createStyles);
  const { useScrollView = true, displayAsView = false, BottomComponent, bottomComponent } = props;
  const bottomStyle = [
    styles.bottom,
    props.showBottomComponentAbove && styles.raised,
    props.bottomComponentContainerStyle,
  ];
  const content = (
    <View style={styles.fill}>
      <HeaderRow {...props} />
      <Body {...props} />
    </View>
  );
  return (
    <SafeAreaView style={[styles.screen, props.style, props.difusse && styles.diffuse]}>
      {useScrollView ? (
        <ScrollView
          ref={scrollRef}
          bounces={props.scrollBounces ?? false}
          directionalLockEnabled
          keyboardShouldPersistTaps="handled"
          onScroll={props.onScroll}
          scrollEventThrottle={1}
          refreshControl={props.scrollRefreshControl}
          showsVerticalScrollIndicator={props.scrollShowsVerticalScrollIndicator ?? false}
          style={props.scrollStyle}
          contentContainerStyle={[props.scrollContainerStyle, displayAsView ? styles.fill : styles.grow]}
        >
          {content}
        </ScrollView>
      ) : (
        content
      )}
      {BottomComponent && (
        <View style={bottomStyle}>
          <BottomComponent />
        </View>
      )}
      {bottomComponent && <View style={bottomStyle}>{bottomComponent}</View>}
    </SafeAreaView>
  );
}

function HeaderRow({
  showBack = true,
  showX = false,
  onPressHeaderBtn,
  opposite,
  headerComponent,
  rightAction,
}: LayoutProps) {
  const styles = useThemeAwareObject(createStyles);
  const navigation = useNavigation();
  if (!showBack && !showX && !headerComponent) return null;

  const handlePress = onPressHeaderBtn ?? navigation.goBack;
  return (
    <HeaderBar
      left={
        showX ? (
          <BackX onPress={handlePress} opposite={opposite} style={styles.close} />
        ) : (
          showBack && <BackwardChevron onPress={handlePress} />
        )
      }
      right={rightAction}
    >
      {headerComponent}
    </HeaderBar>
  );
}

function Body({
  title,
  titleStyles,
  titleContainerStyles,
  noPadding,
  mainContainerStyle,
  children,
}: LayoutProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={[styles.body, noPadding && styles.bodyWithoutPadding, mainContainerStyle]}>
      {title ? (
        <View style={[styles.title, titleContainerStyles]}>
          <TextView fontSize="HeadlineL" fontType="Bold" style={titleStyles} isHeading>
            {title}
          </TextView>
        </View>
      ) : null}
      {children}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    diffuse: { opacity: 0.3 },
    fill: { flex: 1 },
    grow: { flexGrow: 1 },
    close: { marginLeft: 0 },
    body: { flex: 1, alignItems: 'center', paddingHorizontal: Spacing.space24H },
    bodyWithoutPadding: { paddingHorizontal: 0 },
    title: { marginBottom: Spacing.space36V, paddingHorizontal: Spacing.space24H },
    bottom: {
      alignItems: 'center',
      width: '100%',
      paddingHorizontal: Spacing.space24H,
      paddingVertical: Spacing.space20V,
    },
    raised: {
      backgroundColor: theme.bg.base,
      borderTopLeftRadius: 20,
      borderTopRightRadius: 20,
      boxShadow: '0 -4px 12px rgba(0, 0, 0, 0.12)',
      elevation: 6,
    },
  });
