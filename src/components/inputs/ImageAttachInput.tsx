import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet } from 'react-native';
import { type PickedPhoto, pickPhoto } from '@/platform/photoPicker';

/** The device takes a moment to bring the application back, in milliseconds. */
const RETURN_TIME = 2000;
/** Pixels: enough to read a receipt by. A whole photo takes longer than a slow line is given. */
const WIDTH = 1600;

interface ImageAttachInputProps {
  title: string;
  /** The small line under it. */
  attach: string;
  /** A photo is chosen, and being read. */
  onChosen?: () => void;
  onSelect: (photo: PickedPhoto) => void;
  /** Told also that the user has chosen none. */
  onError?: (error: unknown) => void;
  /** The library is in front: the application isn't left, though it looks like it. */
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

  const choose = () => {
    setAskingPermission(true);
    pickPhoto({ width: WIDTH, onChosen }).then(
      (photo) => {
        setTimeout(() => setAskingPermission(false), RETURN_TIME);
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
      onPress={choose}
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
