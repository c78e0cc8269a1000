import { NorvelaSvg, useTheme } from '@zelto/norvela';
import { Image } from 'expo-image';
import { View } from 'react-native';

interface AvatarProps {
  picture: string | undefined;
  size: number;
}

/** The picture of a profile, or a person's outline if there is none. */
export function Avatar({ picture, size }: AvatarProps) {
  const { theme } = useTheme();
  const circleStyle = {
    width: size,
    height: size,
    borderRadius: size / 2,
    alignItems: 'center' as const,
    justifyContent: 'center' as const,
    backgroundColor: theme.bg.primaryLighter,
  };
  if (picture)
    return (
      <Image
        source={picture}
        recyclingKey={picture}
        contentFit="cover"
        accessibilityLabel=""
        style={circleStyle}
      />
    );
  return (
    <View style={circleStyle}>
      <NorvelaSvg
        name="Person"
        width={size * 0.6}
        height={size * 0.6}
        color={{ fill: theme.textColor.primary }}
      />
    </View>
  );
}
