import { Circle, Path } from 'react-native-svg';
import { violet } from '../palette';
import { At, type Place } from './place';

const skins = {
  light: { base: '#F9BF9F', shade: '#EB9F7B' },
  dark: { base: '#B8754F', shade: '#9A5C3A' },
};
type Skin = keyof typeof skins;

const hairs = {
  short: (fill: string) => (
    <Path
      d="M-21-10C-24-34-8-38 2-37 18-37 25-26 21-8 18-16 14-20 6-21-4-18-14-20-17-20-19-17-20-14-21-10Z"
      fill={fill}
    />
  ),
  long: (fill: string) => (
    <Path d="M-20-6C-21-18-14-22-4-21 6-20 16-20 20-6 24-22 18-37 0-37S-24-22-20-6Z" fill={fill} />
  ),
};

/** The head and shoulders of a person in a disc of radius 48. */
export function Bust({
  skin = 'light',
  hair = 'short',
  hairColor = violet[900],
  shirt = violet[500],
  ground = violet[300],
  ...place
}: Place & { skin?: Skin; hair?: keyof typeof hairs; hairColor?: string; shirt?: string; ground?: string }) {
  const color = skins[skin];
  return (
    <At {...place}>
      <Circle r={48} fill={ground} />
      {hair === 'long' && <Path d="M0-38C-32-38-28-4-30 22H30C28-4 32-38 0-38Z" fill={hairColor} />}
      <Path d="M-37.4 30C-32 17-20 13 0 13S32 17 37.4 30A48 48 0 0 1-37.4 30Z" fill={shirt} />
      <Path d="M-9 4H9V16C9 24-9 24-9 16Z" fill={color.shade} />
      <Path d="M-20-14C-20-40 20-40 20-14 20 2 12 13 0 13S-20 2-20-14Z" fill={color.base} />
      {hairs[hair](hairColor)}
      <Path d="M-7.5-8V-6.5M7.5-8V-6.5" stroke={violet[900]} strokeWidth={3.6} strokeLinecap="round" />
      <Path
        d="M-6 2C-3 5.5 3 5.5 6 2"
        fill="none"
        stroke={violet[900]}
        strokeWidth={2.6}
        strokeLinecap="round"
      />
    </At>
  );
}

/** An open hand that gives or takes. An object on it is drawn at about (16, -20). */
export function Palm(place: Place) {
  const color = skins.light;
  return (
    <At {...place}>
      <Path
        d="M-86 2-52-9-39 30-70 44Z"
        fill={violet[500]}
        stroke={violet[500]}
        strokeWidth={8}
        strokeLinejoin="round"
      />
      <Path
        d="M-48-6C-36-17-20-20-8-16L18-9C29-5 26 8 15 6L42-11C52-16 61-5 52 3L20 27C12 33 2 34-9 31L-30 27-40 32Z"
        fill={color.base}
      />
      <Path
        d="M-10 5C-2 8 8 9 15 6L42-11C46-13 50-12 53-9L18 14C8 20-4 18-10 5Z"
        fill={color.shade}
        opacity={0.55}
      />
      <Path d="M-50-10-37 30" stroke={violet[200]} strokeWidth={11} strokeLinecap="round" />
    </At>
  );
}
