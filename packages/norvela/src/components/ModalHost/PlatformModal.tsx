import { use } from 'react';
// biome-ignore lint/plugin: everybody else's is this one.
import { Modal, type ModalProps } from 'react-native';
import { DialogsAllowed } from './DialogsAllowed';

/**
 * The platform's modal, which lies over every screen: the lock above all. So it goes as long as another screen than its own is in
 * front. What was typed or chosen in it belongs into the state of whoever draws it.
 */
export const PlatformModal = (props: ModalProps) => (use(DialogsAllowed) ? <Modal {...props} /> : null);
