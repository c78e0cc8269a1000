import { Circle, G, Path, Rect } from 'react-native-svg';
import { Panel, Words } from '../../../src/assets/drawings/kit/charts';
import { Coin } from '../../../src/assets/drawings/kit/coin';
import { Phone } from '../../../src/assets/drawings/kit/devices';
import { Confetti, Shadow } from '../../../src/assets/drawings/kit/ground';
import { Mark } from '../../../src/assets/drawings/kit/mark';
import { PiggyBank } from '../../../src/assets/drawings/kit/money';
import { Badge, ClockFace, Shield, SignMark } from '../../../src/assets/drawings/kit/objects';
import { IdCard, Paper } from '../../../src/assets/drawings/kit/papers';
import { Bust, Face } from '../../../src/assets/drawings/kit/people';
import { gray, green, sky, sun, violet } from '../../../src/assets/drawings/palette';
import { type Pictures, picture } from '../picture';
import { scene } from '../scene';

function Form() {
  return (
    <G>
      <Words x={14} y={20} width={34} size={7} fill={violet[700]} />
      <Words x={14} y={38} width={56} fill={violet[400]} />
      <Words x={14} y={50} width={46} fill={violet[400]} />
      <Words x={14} y={62} width={56} fill={violet[400]} />
    </G>
  );
}

/** The corners of a camera's frame. */
function Frame({ width, height }: { width: number; height: number }) {
  const [x, y] = [width / 2, height / 2];
  return (
    <Path
      d={`M${-x} ${14 - y}V${-y}H${14 - x}M${x - 14} ${-y}H${x}V${14 - y}M${x} ${y - 14}V${y}H${x - 14}M${14 - x} ${y}H${-x}V${y - 14}`}
      fill="none"
      stroke={sun[500]}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  );
}

/** A face that shows in which direction to turn the head in front of the camera. */
function Turn({ look, smile }: { look?: -1 | 1; smile?: boolean }) {
  return (
    <G>
      <Face x={look ? 36 - look * 9 : 36} y={34} s={look ? 0.92 : 1.15} look={look} smile={smile} />
      {look && (
        <Path
          d={look > 0 ? 'M54 34H66M60 27 67 34 60 41' : 'M18 34H6M12 27 5 34 12 41'}
          fill="none"
          stroke={violet[400]}
          strokeWidth={5}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      )}
    </G>
  );
}

export const identity: Pictures = {
  'validacion_onboarding.png': scene(
    240,
    210,
    <>
      <Phone s={0.86} y={4}>
        <G transform="translate(50 82) scale(.58)">
          <IdCard />
          <Frame width={152} height={112} />
        </G>
        <Words x={24} y={132} width={52} size={7} fill={violet[700]} />
        <Words x={32} y={145} width={36} />
      </Phone>
      <Badge x={52} y={54} s={1.2} />
    </>,
  ),
  'id_image_up.png': picture(
    158,
    30,
    <>
      <Path
        d="M44 9C66 9 66 21 88 21S110 9 132 9 150 15 156 15M44 15C66 15 66 25 88 25"
        fill="none"
        stroke={violet[350]}
        strokeWidth={2.5}
        strokeLinecap="round"
      />
      <G transform="translate(0 -3) scale(.36)">
        <Mark upper={violet[600]} lower={sun[500]} />
      </G>
    </>,
  ),
  'id_image_down.png': picture(
    175,
    25,
    [0, 1, 2].map((line) => (
      <Path
        key={line}
        d={`M3 ${6 + line * 6}C31 ${-4 + line * 6} 31 ${16 + line * 6} 59 ${6 + line * 6}S87 ${-4 + line * 6} 115 ${6 + line * 6}S144 ${14 + line * 6} 172 ${6 + line * 6}`}
        fill="none"
        stroke={[violet[300], violet[350], violet[400]][line]}
        strokeWidth={2.5}
        strokeLinecap="round"
      />
    )),
  ),
  'validation_final.png': scene(
    220,
    200,
    <>
      <Shadow x={0} y={82} width={130} />
      <Paper x={-8} y={6} s={1.2}>
        <Form />
        <Bust x={26} y={86} s={0.28} />
        <Words x={44} y={84} width={26} fill={violet[400]} />
      </Paper>
      <ClockFace x={52} y={42} s={0.82} tone="sun" />
    </>,
  ),
  'account_rejected.png': scene(
    220,
    200,
    <>
      <Shadow x={0} y={70} width={150} />
      <IdCard s={1.2} r={-5} />
      <Badge x={70} y={48} s={1.5} mood="bad" sign="cross" />
    </>,
    true,
  ),
  'account_ilus.png': scene(
    220,
    200,
    <>
      <Shadow x={0} y={80} width={150} />
      <IdCard x={-16} y={12} s={1.15} r={-4} />
      <Shield x={62} y={24} s={0.76}>
        <SignMark sign="check" s={2.2} />
      </Shield>
    </>,
  ),
  'asset_br_valid.png': scene(
    220,
    200,
    <>
      <Phone s={0.8} y={4}>
        <Bust x={50} y={66} s={0.72} skin="dark" shirt={violet[500]} ground={sun[200]} />
        <Words x={22} y={112} width={56} size={7} fill={violet[700]} />
        <Words x={30} y={125} width={40} />
        <Rect x={14} y={148} width={72} height={26} rx={13} fill={green[500]} />
        <SignMark x={50} y={161} s={0.9} sign="check" />
      </Phone>
      <Coin x={-74} y={-18} s={1.2} turn={0.8} r={-14} mark="bitcoin" />
      <Coin x={74} y={26} s={1.05} turn={0.8} r={14} tone="violet" mark="ether" />
    </>,
    true,
  ),
  'valid_short_pending.png': scene(
    220,
    200,
    <>
      <Phone s={0.8} y={4}>
        <Bust
          x={50}
          y={66}
          s={0.72}
          hair="long"
          hairColor={violet[800]}
          shirt={sun[500]}
          ground={violet[300]}
        />
        <Words x={22} y={112} width={56} size={7} fill={violet[700]} />
        <Words x={30} y={125} width={40} />
      </Phone>
      <ClockFace x={54} y={46} s={0.7} tone="sun" />
    </>,
  ),
  'validation_smile.png': picture(72, 72, <Turn smile />),
  'validation_left.png': picture(72, 72, <Turn look={-1} />),
  'validation_right.png': picture(72, 72, <Turn look={1} />),
};

export const accountState: Pictures = {
  'accountState/pig.png': scene(
    320,
    240,
    <>
      <Shadow x={0} y={92} width={190} />
      <PiggyBank y={26} s={1.25} />
      <Coin x={8} y={-66} s={1.3} turn={0.85} r={-8} />
      <Confetti s={1.15} y={6} />
    </>,
  ),
  'accountState/landscape.png': scene(
    180,
    180,
    <Panel x={0} y={0} width={122} height={98}>
      <Path d="M9 89V68L36 42 58 64 76 48 113 82V85A4 4 0 0 1 109 89Z" fill={violet[350]} />
      <Path d="M9 89V68L36 42 62 68 48 89Z" fill={violet[400]} />
      <Circle cx={88} cy={29} r={10} fill={sun[400]} />
    </Panel>,
  ),
  'accountState/cross.png': picture(48, 48, <Badge x={24} y={22} s={1.15} mood="bad" sign="cross" />),
  'accountState/check.png': picture(48, 48, <Badge x={24} y={22} s={1.15} />),
  'accountState/watch.png': picture(48, 48, <Badge x={24} y={22} s={1.15} mood="warning" sign="clock" />),
  'accountState/empty.png': picture(
    48,
    48,
    <Circle
      cx={24}
      cy={24}
      r={19}
      fill="none"
      stroke={gray[400]}
      strokeWidth={4}
      strokeDasharray="2 8"
      strokeLinecap="round"
    />,
  ),
  'accountState/banner_check.png': picture(
    88,
    88,
    <Shield x={44} y={42} s={0.72} tone="green">
      <SignMark sign="check" s={2.2} />
    </Shield>,
  ),
  'accountState/banner_rejected.png': picture(
    88,
    88,
    <Shield x={44} y={42} s={0.72} tone="red">
      <SignMark sign="cross" s={2.2} />
    </Shield>,
  ),
  'accountState/banner_activate.png': picture(
    88,
    88,
    <Shield x={44} y={42} s={0.72}>
      <SignMark sign="up" s={2.2} />
    </Shield>,
  ),
};

export const avatars: Pictures = {
  'ProfileAvatars/profile_id_man.png': picture(
    68,
    68,
    <Bust x={34} y={34} s={0.708} shirt={violet[500]} ground={sky[300]} />,
  ),
  'ProfileAvatars/profile_id_woman.png': picture(
    68,
    68,
    <Bust
      x={34}
      y={34}
      s={0.708}
      hair="long"
      hairColor={violet[800]}
      shirt={sun[500]}
      ground={violet[300]}
    />,
  ),
  'empty_person.png': picture(
    68,
    68,
    <>
      <Circle cx={34} cy={34} r={34} fill={violet[300]} />
      <Circle cx={34} cy={27} r={12} fill={violet[500]} />
      <Path d="M10.5 58C14 46 22 43 34 43S54 46 57.5 58A34 34 0 0 1 10.5 58Z" fill={violet[500]} />
    </>,
  ),
};
