import { use } from 'react';
// biome-ignore lint/plugin: everybody else's is this one.
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { DialogsAllowed, IsInScreen } from './DialogsAllowed';

/**
 * An iPhone refuses a modal whose own place lies under a screen that it presents. What belongs to no screen covers the window
 * itself.
 */
export const PlatformModal = (props: ModalProps) => {
  const isInScreen = use(IsInScreen);
  if (!use(DialogsAllowed)) return null;
  if (isInScreen) return <Modal {...props} />;
  const { accessibilityLabel, testID, children } = props;
  return (
    <FullWindowOverlay>
      <View
        role="dialog"
        accessibilityLabel={accessibilityLabel}
        testID={testID}
        style={StyleSheet.absoluteFill}
      >
        {children}
      </View>
    </FullWindowOverlay>
  );
};
