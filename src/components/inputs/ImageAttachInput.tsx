import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet } from 'react-native';
import { type PickedPhoto, pickPhoto } from '@/platform/photoPicker';

/** Time that the device may need to return to the application after a photo was chosen. */
const RETURN_TIME_MS = 2000;
/**
 * Width to which a photo is scaled down, in pixels. It is enough to read a receipt, while the upload of a
 * full-size photo would take minutes on a slow connection.
 */
const PHOTO_WIDTH = 1600;

interface ImageAttachInputProps {
  title: string;
  /** Small text below the title. */
  attach: string;
  /** Called when a photo was chosen, before it is read. */
  onChosen?: () => void;
  onSelect: (photo: PickedPhoto) => void;
  /** Also called if the user chooses no photo. */
  onError?: (error: unknown) => void;
  /**
   * Receives true while the photo library is open. The application then locks later than usual, since the
   * user has left it only to choose a photo.
   */
  setAskingPermission: (isAsking: boolean) => void;
}

/** An area that opens the photo library and hands back one photo. */
export function ImageAttachInput({
  title,
  attach,
  onChosen,
  onSelect,
  onError,
  setAskingPermission,
}: ImageAttachInputProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);

  const handlePress = () => {
    setAskingPermission(true);
    pickPhoto({ width: PHOTO_WIDTH, onChosen }).then(
      (photo) => {
        setTimeout(() => setAskingPermission(false), RETURN_TIME_MS);
        onSelect(photo);
      },
      (error) => {
        setAskingPermission(false);
        onError?.(error);
      },
    );
  };

  return (
    <Pressable
      role="button"
      onPress={handlePress}
      style={({ pressed }) => [styles.area, pressed && styles.pressed]}
    >
      <NorvelaSvg name="PlusCircle" width={18} height={18} color={{ fill: theme.textColor.primary }} />
      <TextView fontSize="BodyM" textColor="primary">
        {title}
      </TextView>
      <TextView fontSize="BodyS" textColor="neutralDark">
        {attach}
      </TextView>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    area: {
      alignItems: 'center',
      gap: 6,
      width: '100%',
      padding: 16,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderRadius: 8,
      borderColor: theme.stroke.neutralLighter,
    },
    pressed: { opacity: 0.6 },
  });
