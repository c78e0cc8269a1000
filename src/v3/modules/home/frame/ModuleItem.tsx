import {
  type BgKey,
  BottomSheet,
  Card,
  NorvelaSkeleton,
  type NorvelaSvgName,
  Spacing,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { showValidationModal } from '@/app/shared/validationPrompt';
import { useAppDispatch } from '@/store/useAppDispatch';
import { Events, ModuleType, useHomeEvents, type WidgetPlace } from '../services/homeEvents';
import { CoachMark, type CoachMarkProps } from './CoachMark';
import { WidgetSlot } from './ModuleContainer';
import { ModuleError } from './ModuleError';

export const ModuleItemType = {
  XSmall: 'XSmall',
  Medium: 'Medium',
  Small: 'Small',
  Large: 'Large',
  Adapted: 'Adapted',
  Banner: 'Banner',
  NoCard: 'NoCard',
} as const;
export type ModuleItemType = keyof typeof ModuleItemType;

export interface ModuleItemError {
  showError: boolean;
  /** Translated. */
  title?: string;
  nameIcon?: NorvelaSvgName;
  buttonText?: string;
  /** If undefined, the error has no button. */
  onPressRetrieve?: () => void;
  testID?: string;
  /** If undefined, a press on the button isn't logged. */
  eventParams?: WidgetPlace & { moduleName: string; errorType: string };
}

export interface ModuleItemProps {
  type: ModuleItemType;
  children?: ReactNode;
  onPress?: () => void;
  disabledOnPress?: boolean;
  /** The content has buttons of its own, so screen readers don't treat the card around it as a button. */
  hasControls?: boolean;
  isLoading?: boolean;
  /** `view` replaces the default placeholder, `style` changes it. */
  loaderProps?: { isLoading?: boolean; view?: ReactNode; style?: StyleProp<ViewStyle> };
  error?: ModuleItemError;
  /** With `show`, a press asks the customer for the identity check instead of calling `onPress`. */
  validationModal?: { show: boolean };
  bottomSheetProps?: {
    show: boolean;
    onClose?: () => void;
    title?: string;
    /** Whether the content is a list that scrolls by itself. */
    isList?: boolean;
    children?: ReactNode;
  };
  backgroundColor?: BgKey;
  moduleGradient?: { startGradientColor: BgKey; endGradientColor: BgKey };
  coachMarkProps?: Omit<CoachMarkProps, 'children' | 'isCardComponent'>;
}

/** Frame of every widget: its card, the placeholder while it is loading, and its error message. */
export function ModuleItem(props: ModuleItemProps) {
  const { type, children, loaderProps, error, validationModal, bottomSheetProps, coachMarkProps } = props;
  const dispatch = useAppDispatch();
  const { sendEvent } = useHomeEvents(error?.eventParams ?? {});
  const isLoading = loaderProps?.isLoading || props.isLoading || false;
  const isError = !isLoading && (error?.showError ?? false);

  const retry = () => {
    if (error?.eventParams) {
      const { moduleName, errorType } = error.eventParams;
      const moduleType = ModuleType.Informative;
      sendEvent({ nameEvent: Events.SelectModuleError, moduleType, moduleName, errorType });
    }
    error?.onPressRetrieve?.();
  };
  const handlePress = () => {
    if (validationModal?.show) dispatch(showValidationModal());
    else if (isError) retry();
    else props.onPress?.();
  };
  const hasPressAction = isError ? type === 'Small' : Boolean(props.onPress || validationModal?.show);
  const isPressable = !props.disabledOnPress && !isLoading && hasPressAction;

  return (
    <WidgetSlot>
      <CoachMark {...coachMarkProps} isCardComponent={type !== 'Banner'}>
        <Frame {...props} onPress={isPressable ? handlePress : undefined}>
          {isLoading && (loaderProps?.view ?? <ModuleLoader style={loaderProps?.style} />)}
          {isError && (
            <ModuleError
              size={type}
              title={error?.title}
              nameIcon={error?.nameIcon}
              buttonText={error?.buttonText}
              onPressRetrieve={error?.onPressRetrieve && retry}
              testID={error?.testID}
            />
          )}
          {!isLoading && !isError && children}
        </Frame>
      </CoachMark>
      {/* Outside the card: in browsers, a press inside the bottom sheet would also press the card. */}
      {!isLoading && !isError && bottomSheetProps && (
        <BottomSheet
          show={bottomSheetProps.show}
          onClose={() => bottomSheetProps.onClose?.()}
          title={bottomSheetProps.title}
          isList={bottomSheetProps.isList}
        >
          {bottomSheetProps.children}
        </BottomSheet>
      )}
    </WidgetSlot>
  );
}

/** Animated placeholder for content that is loading, in the shape of `children` or as one block. */
export function ModuleLoader({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  return <NorvelaSkeleton>{children ?? <View style={[styles.block, style]} />}</NorvelaSkeleton>;
}

function Frame({
  type,
  children,
  onPress,
  hasControls,
  backgroundColor = 'neutralLightest',
  moduleGradient,
}: ModuleItemProps) {
  const { theme } = useTheme();
  const themedStyles = useThemeAwareObject(createStyles);
  const background = { backgroundColor: theme.bg[backgroundColor] };
  const pressableProps = {
    onPress,
    disabled: !onPress,
    accessibilityRole: onPress && ('button' as const),
  };

  if (moduleGradient) {
    const { startGradientColor, endGradientColor } = moduleGradient;
    return (
      <Pressable {...pressableProps} style={({ pressed }) => [styles.fills, pressed && styles.pressed]}>
        <LinearGradient
          colors={[theme.bg[startGradientColor], theme.bg[endGradientColor]]}
          style={[styles.fills, styles.gradient]}
        >
          {children}
        </LinearGradient>
      </Pressable>
    );
  }
  if (type === 'Banner') return <View style={[styles.banner, background]}>{children}</View>;
  if (type === 'NoCard') {
    return (
      <Pressable
        {...pressableProps}
        style={({ pressed }) => [themedStyles.outlined, background, pressed && styles.pressed]}
      >
        {children}
      </Pressable>
    );
  }
  const isCentred = type === 'Small' || type === 'XSmall';
  return (
    <Card
      onPress={onPress}
      {...(hasControls && { accessible: false, focusable: false, accessibilityRole: undefined })}
      style={[background, type !== 'Adapted' && styles.fills, isCentred && styles.centred]}
    >
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  block: { width: '99%', height: '100%', minHeight: 48, borderRadius: 18 },
  fills: { flexGrow: 1 },
  centred: { justifyContent: 'center' },
  banner: { flexGrow: 1, justifyContent: 'center', width: '100%' },
  gradient: {
    width: '100%',
    minHeight: 48,
    borderRadius: 14,
    justifyContent: 'center',
    paddingHorizontal: Spacing.space16H,
    paddingVertical: 6,
  },
  pressed: { opacity: 0.6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    outlined: {
      flexGrow: 1,
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: Spacing.space16H,
      paddingVertical: 6,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: theme.stroke.neutralLighter,
    },
  });
