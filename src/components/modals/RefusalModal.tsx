import type { ReactNode } from 'react';
import { Image, StyleSheet } from 'react-native';
import { limitError } from '@/assets/bitmaps/limits';
import { Button } from '../buttons/Button';
import { ModalNew } from './ModalNew';

interface RefusalModalProps {
  isVisible: boolean;
  buttonText: string;
  onPress: () => void;
  children?: ReactNode;
}

/** Dialog that says that an operation was refused. Only its button closes it. */
export function RefusalModal({ isVisible, buttonText, onPress, children }: RefusalModalProps) {
  return (
    <ModalNew priority="error" isVisible={isVisible} viewStyle={styles.card}>
      <Image source={limitError} resizeMode="contain" alt="" style={styles.image} />
      {children}
      <Button text={buttonText} onPress={onPress} />
    </ModalNew>
  );
}

const styles = StyleSheet.create({
  card: { gap: 24, paddingVertical: 32, paddingHorizontal: 24 },
  image: { width: 180, height: 160 },
});
