import { Circle, G, Path, Rect } from 'react-native-svg';
import { icon, illustration } from './drawing';
import { Words } from './kit/charts';
import { Coin } from './kit/coin';
import { Phone } from './kit/devices';
import { Confetti, Shadow } from './kit/ground';
import { Mark } from './kit/mark';
import { PaymentCard } from './kit/money';
import { Badge, Padlock, SignMark } from './kit/objects';
import { Envelope } from './kit/papers';
import { sun, tint, violet, white } from './palette';
import { scene } from './scene';

export const ZeltoCardBagIcon = icon(
  'M220-80q-24 0-42-18t-18-42v-520q0-24 18-42t42-18h110v-10q0-63 43.5-106.5T480-880q63 0 106.5 43.5T630-730v10h110q24 0 42 18t18 42v520q0 24-18 42t-42 18H220Zm0-60h520v-520H630v90q0 12.75-8.68 21.37-8.67 8.63-21.5 8.63-12.82 0-21.32-8.63-8.5-8.62-8.5-21.37v-90H390v90q0 12.75-8.68 21.37-8.67 8.63-21.5 8.63-12.82 0-21.32-8.63-8.5-8.62-8.5-21.37v-90H220v520Zm170-580h180v-10q0-38-26-64t-64-26q-38 0-64 26t-26 64v10ZM220-140v-520 520Z',
  tint,
);
export const ZeltoCardWorldIcon = icon(
  'M324-111.5Q251-143 197-197t-85.5-127Q80-397 80-480t31.5-156Q143-709 197-763t127-85.5Q397-880 480-880t156 31.5Q709-817 763-763t85.5 127Q880-563 880-480t-31.5 156Q817-251 763-197t-127 85.5Q563-80 480-80t-156-31.5ZM437-141v-82q-35 0-59-26t-24-61v-44L149-559q-5 20-7 39.5t-2 39.5q0 130 84.5 227T437-141Zm294-108q44-48 66.5-107.5T820-480q0-106-58-192.5T607-799v18q0 35-24 61t-59 26h-87v87q0 17-13.5 28T393-568h-83v88h258q17 0 28 13t11 30v127h43q29 0 51 17t30 44Z',
  tint,
);
export const CashBackIcon = icon(
  'M487-293q40 0 66.5-19.5T580-364q0-33-25-55.5T463-470q-60-25-90-54t-30-78q0-44 30-75t80-38v-24q0-11 8-19t19-8h1q11 0 19 8t8 19v24q32 3 57 17.5t42 40.5q6 8 2 18t-14 15q-10 5-20 2t-17-11q-14-18-33-27t-43-9q-39 0-61.5 18T398-602q0 32 26 51t84 43q69 29 98 61t29 83q0 25-9 46t-25.5 36Q584-267 560-257.5T506-245v25q0 11-8 19t-19 8q-11 0-19.5-8.5T451-221v-26q-38-11-66.5-32.5T336-336q-5-9-1-17.5t15-12.5q11-4 20.5 0t14.5 14q16 28 42.5 43.5T487-293Zm-7 253q-112 0-216-66T100-257v107q0 13-8.5 21.5T70-120q-13 0-21.5-8.5T40-150v-180q0-13 8.5-21.5T70-360h180q13 0 21.5 8.5T280-330q0 13-8.5 21.5T250-300H143q51 77 145.5 138.5T480-100q150 0 258.5-101T859-449q1-13 9.5-22t21.5-9q12 0 21 8.5t8 20.5q-6 86-42.5 161T781-159.5Q722-104 644.5-72T480-40Zm0-820q-150 0-258.5 101T101-511q-1 13-9.5 22T70-480q-12 0-21-8.5T41-509q6-86 42.5-161T179-800.5Q238-856 315.5-888T480-920q112 0 216 66t164 151v-107q0-13 8.5-21.5T890-840q13 0 21.5 8.5T920-810v180q0 13-8.5 21.5T890-600H710q-13 0-21.5-8.5T680-630q0-13 8.5-21.5T710-660h107q-51-77-145-138.5T480-860Z',
  tint,
);
export const ZeltoCardBitcoinIcon = illustration(32, 32, () => (
  <Coin x={15.5} y={15.5} s={0.94} mark="bitcoin" />
));
export const ZeltoCardCoinIcon = illustration(32, 32, () => <Coin x={15.5} y={15.5} s={0.94} />);
export const PadlockZeltoCard = illustration(72, 92, () => <Padlock x={36} y={47} s={1.1} />);

export const ZeltoCard = illustration(148, 96, () => <PaymentCard x={74} y={46} />);
export const ZeltoCardVisa = illustration(148, 96, () => (
  <G>
    <PaymentCard x={74} y={46} />
    <Circle cx={112} cy={72} r={8} fill={white} opacity={0.9} />
    <Circle cx={123} cy={72} r={8} fill={white} opacity={0.55} />
  </G>
));
export const ZeltoCardVisPerspectiva = illustration(180, 130, () => (
  <G transform="translate(90 64) skewY(-12) skewX(14)">
    <PaymentCard s={1.06} />
  </G>
));

/** The card at full size, as on the card's own screen. */
export const ZeltoCardHorizontalCard = illustration(320, 200, () => (
  <G>
    <Rect width={320} height={200} rx={20} fill={violet[600]} />
    <Path d="M320 64V180A20 20 0 0 1 300 200H92C150 192 176 148 202 108S268 60 320 64Z" fill={violet[500]} />
    <Path
      d="M320 122V180A20 20 0 0 1 300 200H204C238 194 250 168 268 148S298 122 320 122Z"
      fill={violet[400]}
    />
    <Rect x={28} y={78} width={46} height={35} rx={8} fill={sun[300]} />
    <Path d="M28 95.5H74M51 78V113" stroke={sun[600]} strokeWidth={2.5} />
    <Path
      d="M86 84C93 91 93 101 86 108M95 79C105 89 105 103 95 113"
      fill="none"
      stroke={white}
      strokeWidth={4}
      strokeLinecap="round"
    />
    <G transform="translate(244 14) scale(.58)">
      <Mark upper={white} lower={sun[400]} />
    </G>
    {[28, 78, 128].map((x) => (
      <G key={x} fill={white}>
        {[5, 15, 25, 35].map((dot) => (
          <Circle key={dot} cx={x + dot - 1} cy={158} r={3.4} />
        ))}
      </G>
    ))}
  </G>
));
export const ZeltoCardBanner = scene(150, 110, () => (
  <G>
    <PaymentCard x={-4} s={0.68} r={-8} />
    <Coin x={40} y={26} s={0.9} mark="bitcoin" />
  </G>
));
export const ZeltoCardBlocked = scene(200, 150, () => (
  <G>
    <PaymentCard tone="gray" />
    <Badge x={58} y={36} s={1.2} mood="bad" sign="cross" />
  </G>
));
export const ZeltoCardDisabled = scene(200, 150, () => (
  <G>
    <PaymentCard tone="gray" />
    <Padlock x={54} y={26} s={0.7} />
  </G>
));
export const ZeltoCardPaused = scene(200, 150, () => (
  <G>
    <PaymentCard tone="lilac" />
    <Badge x={58} y={36} s={1.2} mood="calm" sign="pause" />
  </G>
));
export const ZeltoCardCheck = scene(200, 150, () => (
  <G>
    <PaymentCard />
    <Badge x={58} y={36} s={1.2} />
  </G>
));
export const ZeltoCardCongrats = scene(220, 180, () => (
  <G>
    <PaymentCard s={1.1} r={-6} />
    <Confetti s={0.84} />
  </G>
));
export const ZeltoCardCashbackModal = scene(220, 180, () => (
  <G>
    <PaymentCard x={-6} s={1.06} r={-6} />
    <Path
      d="M62-48A78 78 0 0 1 74 10M62 0 74 12 85-1"
      fill="none"
      stroke={violet[400]}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
    <Coin x={60} y={44} s={1.3} mark="bitcoin" />
    <Coin x={-66} y={46} s={0.9} turn={0.85} r={-14} />
  </G>
));
export const ZeltoCardDeletedCard = scene(220, 170, () => (
  <G>
    <Rect x={-72} y={-45} width={144} height={90} rx={13} fill={violet[500]} opacity={0.12} />
    <Rect
      x={-72}
      y={-45}
      width={144}
      height={90}
      rx={13}
      fill="none"
      stroke={violet[400]}
      strokeWidth={3.5}
      strokeDasharray="9 8"
      strokeLinecap="round"
    />
    <Words x={-56} y={20} width={34} size={6} fill={violet[350]} />
    <Words x={-56} y={-26} width={22} size={16} fill={violet[350]} />
    <Badge x={58} y={36} s={1.2} mood="calm" sign="plus" />
  </G>
));
export const ZeltoCardEnvelope = scene(220, 190, () => (
  <G>
    <Shadow x={0} y={76} width={150} />
    <Envelope y={16} s={1.1} tone="sun">
      <PaymentCard y={-28} s={0.72} />
    </Envelope>
  </G>
));
export const ActivateCardModal = scene(220, 190, () => (
  <G>
    <Phone x={-22} y={2} s={0.78} r={-6}>
      <PaymentCard x={50} y={76} s={0.54} />
      <Words x={20} y={118} width={60} size={7} fill={violet[700]} />
      <Rect x={16} y={146} width={68} height={26} rx={13} fill={violet[500]} />
      <SignMark x={50} y={159} s={0.9} sign="check" />
    </Phone>
    <PaymentCard x={46} y={32} s={0.72} r={8} tone="lilac" />
  </G>
));
/** Marks the last four digits on the card, which the customer is asked to type. */
export const LastFourDigits = illustration(200, 130, () => (
  <G>
    <PaymentCard x={100} y={62} s={1.3} tone="lilac" />
    <Rect x={114} y={76} width={66} height={29} rx={9} fill={white} />
    <Rect x={114} y={76} width={66} height={29} rx={9} fill="none" stroke={sun[500]} strokeWidth={4} />
    {[128, 141, 154, 167].map((x) => (
      <Circle key={x} cx={x - 0.5} cy={90.5} r={4} fill={violet[700]} />
    ))}
  </G>
));
export const Cashback = scene(160, 130, () => (
  <G>
    <Coin s={2.1} mark="bitcoin" />
    <Path
      d="M-44 14A46 46 0 0 0 8 45M-6 36 9 45-2 57"
      fill="none"
      stroke={violet[400]}
      strokeWidth={6}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </G>
));

export const OnboardingModal1 = scene(240, 170, () => (
  <G>
    <PaymentCard x={14} y={-8} s={0.96} r={10} tone="lilac" />
    <PaymentCard x={-8} y={4} s={1.02} r={-7} />
    <Coin x={66} y={46} s={1.1} turn={0.85} r={10} mark="bitcoin" />
  </G>
));
export const OnboardingModal2 = scene(
  240,
  170,
  () => (
    <G>
      <PaymentCard y={-20} s={0.84} />
      {(
        [
          [-52, 'sun', 'bitcoin'],
          [0, 'violet', 'ether'],
          [52, 'green', 'money'],
        ] as const
      ).map(([x, tone, mark]) => (
        <G key={mark}>
          {x === 0 && <Circle cx={x} cy={44} r={28} fill={sun[400]} />}
          <Coin x={x} y={44} s={1.36} tone={tone} mark={mark} />
        </G>
      ))}
    </G>
  ),
  true,
);
