import { ScrollView, type ScrollViewProps, StyleSheet, View, type ViewProps } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { NorvelaSvg, type NorvelaSvgProps } from '../../icons/NorvelaSvg';
import { TextView, type TextViewProps } from '../../text/TextView';
import type { Theme } from '../../theme/palettes';
import { useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import { NorvelaButton, type NorvelaButtonProps } from '../NorvelaButton/NorvelaButton';

export type LayoutProps = (ViewProps & { isScroll?: false }) | (ScrollViewProps & { isScroll: boolean });

function LayoutBase({ children, testID, isScroll = false, ...rest }: LayoutProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView style={styles.mainContainer} testID={testID}>
      {isScroll ? (
        <ScrollView style={styles.mainContainer} contentContainerStyle={styles.containerScroll} {...rest}>
          {children}
        </ScrollView>
      ) : (
        <View style={styles.container} {...rest}>
          {children}
        </View>
      )}
    </SafeAreaView>
  );
}

const LayoutHeader = (props: ViewProps) => <View {...props} />;
const LayoutBody = (props: ViewProps) => <View {...props} />;
const LayoutFooter = (props: ViewProps) => <View {...props} />;

function LayoutImage(props: NorvelaSvgProps) {
  const styles = useThemeAwareObject(createStyles);
  return <NorvelaSvg width={150} height={150} style={styles.image} {...props} />;
}

interface LayoutTextProps extends Omit<TextViewProps, 'children'> {
  text?: string;
  testID?: string;
}

const LayoutTitle = ({ text, testID = 'layout-title', nativeProps, ...rest }: LayoutTextProps) => (
  <TextView
    fontSize="HeadelineM"
    fontType="Bold"
    isHeading
    {...rest}
    nativeProps={{ testID, ...nativeProps }}
  >
    {text}
  </TextView>
);

const LayoutDescription = ({
  text,
  testID = 'layout-description',
  nativeProps,
  ...rest
}: LayoutTextProps) => (
  <TextView fontSize="BodyM" {...rest} nativeProps={{ testID, ...nativeProps }}>
    {text}
  </TextView>
);

/** Makes a property optional in each member of a union. `Omit` alone would merge the members into one. */
type Optional<Props, Key extends PropertyKey> = Props extends unknown
  ? Omit<Props, Key> & Partial<Pick<Props, Key & keyof Props>>
  : never;

type LayoutButtonProps = Optional<NorvelaButtonProps, 'buttonType'>;

const LayoutButton = (props: LayoutButtonProps) => (
  <NorvelaButton buttonSize="LARGE" buttonType="PRIMARY" testID="layout-button" {...props} />
);

LayoutHeader.displayName = 'Layout.Header';
LayoutBody.displayName = 'Layout.Body';
LayoutFooter.displayName = 'Layout.Footer';
LayoutImage.displayName = 'Layout.Image';
LayoutTitle.displayName = 'Layout.Title';
LayoutDescription.displayName = 'Layout.Description';
LayoutButton.displayName = 'Layout.Button';

/**
 * A simple page: an illustration, a title, a description and a button or two in its footer. The frame of a
 * screen is `Layout` in `src/components/`.
 */
export const Layout = Object.assign(LayoutBase, {
  Header: LayoutHeader,
  Body: LayoutBody,
  Footer: LayoutFooter,
  Image: LayoutImage,
  Title: LayoutTitle,
  Description: LayoutDescription,
  Button: LayoutButton,
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    mainContainer: { flex: 1, backgroundColor: theme.bg.base },
    containerScroll: { flexGrow: 1, paddingHorizontal: Spacing.space24H },
    container: { flex: 1, backgroundColor: theme.bg.base, paddingHorizontal: Spacing.space24H },
    image: { flexShrink: 1, alignSelf: 'center', marginBottom: Spacing.space32V },
  });
