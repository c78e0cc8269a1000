import { use } from 'react';
// biome-ignore lint/plugin: all other dialogs are built on this component.
import { Modal, type ModalProps } from 'react-native';
import { DialogsAllowedContext } from './DialogsAllowedContext';

/**
 * The native modal. It would lie above every screen, even above the lock screen, so it is removed while a
 * screen other than its own is in front. What the customer has typed or chosen in a dialog must therefore be
 * kept in the state of the component that renders the dialog.
 */
export const PlatformModal = (props: ModalProps) =>
  use(DialogsAllowedContext) ? <Modal {...props} /> : null;
