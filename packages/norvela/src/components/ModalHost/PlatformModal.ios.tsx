import { use } from 'react';
// biome-ignore lint/plugin: all other dialogs are built on this component.
import { Modal, type ModalProps, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { DialogsAllowedContext, IsInScreenContext } from './DialogsAllowedContext';

/**
 * iOS refuses to open a modal from a screen that lies under another presented screen. Dialogs that belong to
 * no screen are therefore drawn in an overlay over the whole window.
 */
export const PlatformModal = (props: ModalProps) => {
  const isInScreen = use(IsInScreenContext);
  if (!use(DialogsAllowedContext)) return null;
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
