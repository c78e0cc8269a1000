import { TextView } from '@zelto/norvela';
import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp, StyleSheet } from 'react-native';
import { Button } from '../buttons/Button';
import { BackX } from '../HeaderControls';
import { ModalNew } from '../modals/ModalNew';

interface ModalProps {
  isVisible: boolean;
  /** Called by the main button. */
  onPress: () => void;
  onBackdropPress?: () => void;
  onClose?: () => void;
  /** Whether there is a cross. */
  hasClose?: boolean;
  image?: ImageSourcePropType;
  imageStyle?: StyleProp<ImageStyle>;
  modalImgHeight?: number;
  title?: string;
  subtitle?: string;
  cta?: string;
  /** Label of a second button, which calls `onBackdropPress`. */
  ctaSec?: string;
}

/** Dialog with a picture, two texts and up to two buttons. New screens use `NorvelaModal`. */
export function Modal({
  isVisible,
  onPress,
  onBackdropPress,
  onClose,
  hasClose = true,
  image,
  imageStyle,
  modalImgHeight = 170,
  title,
  subtitle,
  cta,
  ctaSec,
}: ModalProps) {
  return (
    <ModalNew
      isVisible={isVisible}
      onPress={onBackdropPress}
      viewStyle={styles.card}
      accessibilityLabel={title}
    >
      {hasClose && <BackX onPress={() => onClose?.()} style={styles.close} />}
      {image && (
        <Image
          source={image}
          resizeMode="contain"
          alt=""
          style={[styles.image, imageStyle, modalImgHeight > 0 && { height: modalImgHeight }]}
        />
      )}
      {title ? (
        <TextView fontSize="SubheadlineL" fontType="Bold" isHeading>
          {title}
        </TextView>
      ) : null}
      {subtitle ? (
        <TextView fontSize="BodyM" textColor="neutralLight" style={styles.subtitle}>
          {subtitle}
        </TextView>
      ) : null}
      {cta ? <Button text={cta} onPress={onPress} /> : null}
      {ctaSec ? <Button opposite text={ctaSec} onPress={onBackdropPress} /> : null}
    </ModalNew>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingVertical: 20 },
  close: { alignSelf: 'flex-start', marginLeft: -12, marginTop: -12 },
  image: { width: '100%', height: 150 },
  subtitle: { marginBottom: 8 },
});
