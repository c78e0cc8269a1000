import { Defs, G, LinearGradient, Rect, Stop } from 'react-native-svg';
import { Logo, Mark } from '../../../src/assets/drawings/kit/mark';
import { sun, violet, white } from '../../../src/assets/drawings/palette';
import { type Pictures, picture } from '../picture';

/** The violet background of the application's icon, 100 × 100. */
function Ground({ radius }: { radius: number }) {
  return (
    <G>
      <Defs>
        <LinearGradient id="ground" x1="0" y1="0" x2="1" y2="1">
          <Stop offset="0" stopColor={violet[500]} />
          <Stop offset="1" stopColor={violet[700]} />
        </LinearGradient>
      </Defs>
      <Rect width={100} height={100} rx={radius} fill="url(#ground)" />
    </G>
  );
}

function WhiteMark({ size }: { size: number }) {
  return (
    <G transform={`translate(50 50) scale(${size}) translate(-50 -50)`}>
      <Mark upper={white} lower={sun[400]} />
    </G>
  );
}

export const brand: Pictures = {
  'zelto_logo.png': picture(172, 48, <Logo upper={violet[600]} lower={sun[500]} name={violet[700]} />),
  'launch_screen.png': picture(172, 48, <Logo upper={white} lower={sun[400]} name={white} />),
};

/**
 * The application's icons. The splash picture and Android's icon have no background here, because both are
 * shown on the brand's violet.
 */
export const appIcons: Pictures = {
  '/assets/app/icon.png': picture(
    100,
    100,
    <>
      <Ground radius={0} />
      <WhiteMark size={0.72} />
    </>,
    10.24,
  ),
  '/assets/app/adaptive-icon.png': picture(100, 100, <WhiteMark size={0.5} />, 10.24),
  '/assets/app/splash.png': picture(100, 100, <WhiteMark size={1} />, 6),
  '/assets/app/favicon.png': picture(
    100,
    100,
    <>
      <Ground radius={24} />
      <WhiteMark size={0.8} />
    </>,
    0.96,
  ),
};
