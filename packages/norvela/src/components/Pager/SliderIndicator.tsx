import type { ComponentProps, ReactNode, Ref } from 'react';
import { type FlatList, Platform, type StyleProp, View, type ViewStyle } from 'react-native';
import Animated, { type SharedValue } from 'react-native-reanimated';
import { useTheme } from '../../theme/ThemeProvider';
import { DotIndicator, type DotIndicatorStyleProps } from '../DotIndicator/DotIndicator';

type ListProps<Item> = ComponentProps<typeof Animated.FlatList<Item>>;

export interface SliderIndicatorProps<Item>
  extends Omit<ListProps<Item>, 'data' | 'renderItem' | 'ref' | 'children' | 'horizontal' | 'pagingEnabled'> {
  /** The pages. If there are none, `isDots` must be false. */
  data: readonly Item[];
  renderItem: ListProps<Item>['renderItem'];
  /** How far the pager is scrolled. The caller keeps it up to date by `onScroll`. */
  scrollX?: SharedValue<number>;
  isDots?: boolean;
  dotIndicatorProps?: DotIndicatorStyleProps;
  /** Drawn below the dots. */
  children?: ReactNode;
  childrenStyle?: StyleProp<ViewStyle>;
  ref?: Ref<FlatList<Item>>;
}

const decelerationRate = Platform.OS === 'ios' ? 0 : 0.98;

export function SliderIndicator<Item>({
  data,
  renderItem,
  scrollX,
  isDots = true,
  dotIndicatorProps,
  children,
  childrenStyle,
  ref,
  ...rest
}: SliderIndicatorProps<Item>) {
  const { theme } = useTheme();
  return (
    <>
      <Animated.FlatList
        {...rest}
        ref={ref}
        data={data}
        renderItem={renderItem}
        // Makes the pager focusable, so that the arrow keys turn its pages.
        tabIndex={0}
        horizontal
        pagingEnabled
        bounces={false}
        decelerationRate={decelerationRate}
        showsHorizontalScrollIndicator={false}
        renderToHardwareTextureAndroid
        scrollEventThrottle={16}
      />
      {isDots && <DotIndicator data={data} scrollX={scrollX} dotIndicatorStyleProps={dotIndicatorProps} />}
      <View style={[{ backgroundColor: theme.bg.base }, childrenStyle]}>{children}</View>
    </>
  );
}
