import { Circle, G, Path, Rect } from 'react-native-svg';
import { Panel, Words } from '../../../src/assets/drawings/kit/charts';
import { Coin } from '../../../src/assets/drawings/kit/coin';
import { Phone } from '../../../src/assets/drawings/kit/devices';
import { Confetti, Shadow } from '../../../src/assets/drawings/kit/ground';
import { Mark } from '../../../src/assets/drawings/kit/mark';
import { PaymentCard } from '../../../src/assets/drawings/kit/money';
import { Badge, Bank, ClockFace, Magnifier } from '../../../src/assets/drawings/kit/objects';
import { Letter, QrCode } from '../../../src/assets/drawings/kit/papers';
import { HoldingFingers, HoldingHand } from '../../../src/assets/drawings/kit/people';
import { green, paper, pink, red, sky, sun, tint, violet, white } from '../../../src/assets/drawings/palette';
import { type Picture, type Pictures, picture } from '../picture';
import { scene } from '../scene';
import { disc, Glyph } from '../symbol';

function appMark(size: number): Picture {
  return picture(
    size,
    size,
    <G transform={`scale(${size / 100})`}>
      <Rect width={100} height={100} rx={26} fill={violet[600]} />
      <G transform="translate(14 14) scale(.72)">
        <Mark upper={white} lower={sun[400]} />
      </G>
    </G>,
  );
}

/** A payment network's card, 60 × 40. */
function network(fill: string, art: React.ReactNode): Picture {
  return picture(
    60,
    40,
    <>
      <Rect width={60} height={40} rx={7} fill={fill} />
      {art}
    </>,
  );
}

export const companies: Pictures = {
  'claro_logo.png': disc('sim_card-fill', red[500]),
  'movistar_logo.png': disc('sim_card-fill', sky[500]),
  'gmail.png': picture(56, 48, <Letter x={28} y={23} s={0.47} />),
  'coindesk_logo.png': disc('newspaper-fill', sun[600]),
  'tpaga.png': disc('account_balance_wallet-fill', green[600]),
  'movii/movii_icon.png': disc('account_balance_wallet-fill', pink[500]),
  'movii/movii_banner.png': scene(
    160,
    120,
    <>
      <PaymentCard x={-8} y={-2} s={0.66} r={-8} tone="lilac" />
      <Coin x={40} y={24} s={1.1} tone="pink" mark="money" />
    </>,
  ),
  // The outlines of this mark and of Pix come from Simple Icons (CC0).
  'visa.png': network(
    '#1A1F71',
    <Path
      transform="translate(9.6 -.5) scale(1.7)"
      fill={white}
      d="M9.112 8.262L5.97 15.758H3.92L2.374 9.775c-.094-.368-.175-.503-.461-.658C1.447 8.864.677 8.627 0 8.479l.046-.217h3.3a.904.904 0 01.894.764l.817 4.338 2.018-5.102zm8.033 5.049c.008-1.979-2.736-2.088-2.717-2.972.006-.269.262-.555.822-.628a3.66 3.66 0 011.913.336l.34-1.59a5.207 5.207 0 00-1.814-.333c-1.917 0-3.266 1.02-3.278 2.479-.012 1.079.963 1.68 1.698 2.04.756.367 1.01.603 1.006.931-.005.504-.602.725-1.16.734-.975.015-1.54-.263-1.992-.473l-.351 1.642c.453.208 1.289.39 2.156.398 2.037 0 3.37-1.006 3.377-2.564m5.061 2.447H24l-1.565-7.496h-1.656a.883.883 0 00-.826.55l-2.909 6.946h2.036l.405-1.12h2.488zm-2.163-2.656l1.02-2.815.588 2.815zm-8.16-4.84l-1.603 7.496H8.34l1.605-7.496z"
    />,
  ),
  'master.png': network(
    '#242424',
    <>
      <Circle cx={23} cy={20} r={11.5} fill="#EB001B" />
      <Circle cx={37} cy={20} r={11.5} fill="#F79E1B" />
      <Path d="M30 10.880A11.5 11.5 0 0 1 30 29.120A11.5 11.5 0 0 1 30 10.880Z" fill="#FF5F00" />
    </>,
  ),
  'amexx.png': network(
    '#1F72CD',
    <>
      <Circle cx={30} cy={20} r={12.5} fill="none" stroke={white} strokeWidth={2.6} />
      <Path
        d="M17.5 20H42.5M30 7.5C22 15 22 25 30 32.5 38 25 38 15 30 7.5Z"
        fill="none"
        stroke={white}
        strokeWidth={2.2}
      />
    </>,
  ),
  'transferMethods/balance.png': appMark(48),
  'transferMethods/bank.png': disc('account_balance-fill'),
  'transferMethods/cash.png': disc('payments-fill', green[500]),
  'transferMethods/cbu.png': disc('account_balance-fill', sky[500]),
  'transferMethods/compro_pago.png': disc('storefront-fill', pink[500]),
  'transferMethods/mercado_pago.png': disc('handshake-fill', sky[500]),
  'transferMethods/pagofacil.png': disc('storefront-fill', sun[600]),
  'transferMethods/pix.png': picture(
    48,
    48,
    <>
      <Circle cx={24} cy={24} r={24} fill="#32BCAD" opacity={0.16} />
      <Path
        transform="translate(11.5 11.5) scale(1.042)"
        fill="#32BCAD"
        d="M5.283 18.36a3.505 3.505 0 0 0 2.493-1.032l3.6-3.6a.684.684 0 0 1 .946 0l3.613 3.613a3.504 3.504 0 0 0 2.493 1.032h.71l-4.56 4.56a3.647 3.647 0 0 1-5.156 0L4.85 18.36ZM18.428 5.627a3.505 3.505 0 0 0-2.493 1.032l-3.613 3.614a.67.67 0 0 1-.946 0l-3.6-3.6A3.505 3.505 0 0 0 5.283 5.64h-.434l4.573-4.572a3.646 3.646 0 0 1 5.156 0l4.559 4.559ZM1.068 9.422 3.79 6.699h1.492a2.483 2.483 0 0 1 1.744.722l3.6 3.6a1.73 1.73 0 0 0 2.443 0l3.614-3.613a2.482 2.482 0 0 1 1.744-.723h1.767l2.737 2.737a3.646 3.646 0 0 1 0 5.156l-2.736 2.736h-1.768a2.482 2.482 0 0 1-1.744-.722l-3.613-3.613a1.77 1.77 0 0 0-2.444 0l-3.6 3.6a2.483 2.483 0 0 1-1.744.722H3.791l-2.723-2.723a3.646 3.646 0 0 1 0-5.156"
      />
    </>,
  ),
  'transferMethods/rapipago.png': disc('storefront-fill', tint),
  'transferMethods/transferMethodDeposit.png': disc('arrow_downward'),
  '/v3/modules/bankAccounts/assets/bankAccountIcon.asset.png': disc('account_balance-fill', green[500]),
  'icon_zelto.png': appMark(48),
  'Zelto/Zelto.png': appMark(72),
};

export const transfers: Pictures = {
  'qr_payments_onboarding.png': scene(
    260,
    230,
    <>
      <HoldingHand s={0.76} y={-12} />
      <Phone s={0.76} y={-9}>
        <Rect x={10} y={46} width={80} height={80} rx={12} fill={paper} />
        <QrCode x={50} y={86} s={0.78} />
        <Path d="M14 86H86" stroke={sun[500]} strokeWidth={4} strokeLinecap="round" />
        <Words x={24} y={142} width={52} size={7} fill={violet[700]} />
        <Words x={32} y={155} width={36} />
      </Phone>
      <HoldingFingers s={0.76} y={-12} />
      <Badge x={-56} y={-64} s={1.1} />
    </>,
  ),
  'bank_asset.png': scene(
    220,
    180,
    <>
      <Shadow x={0} y={62} width={160} />
      <Bank s={1.25} />
      <Coin x={64} y={38} s={1.25} turn={0.85} r={10} tone="green" mark="money" />
    </>,
  ),
  'transaction_success.png': scene(
    180,
    160,
    <>
      <Badge s={2.6} />
      <Confetti s={0.74} />
    </>,
  ),
  'send_in_process.png': scene(
    180,
    160,
    <>
      <Circle cy={4} r={46} fill={violet[700]} />
      <Circle r={46} fill={violet[500]} />
      <Glyph name="send-fill" x={3} size={50} fill={white} />
      <ClockFace x={42} y={36} s={0.56} tone="sun" />
    </>,
  ),
  'timeout_png.png': scene(
    200,
    170,
    <>
      <ClockFace s={1.3} tone="sun" />
      <Badge x={46} y={40} s={1.1} mood="bad" sign="cross" />
    </>,
  ),
  'icons/Status/Success.png': picture(80, 80, <Badge x={40} y={38} s={2} />),
  'icons/Status/Alert.png': picture(80, 80, <Badge x={40} y={38} s={2} mood="warning" sign="clock" />),
  'icons/Status/Error.png': picture(80, 80, <Badge x={40} y={38} s={2} mood="bad" sign="cross" />),
  'Illustrations/empty_state_bank_account.png': scene(
    220,
    180,
    <>
      <Shadow x={0} y={62} width={160} />
      <Bank x={-8} s={1.2} />
      <Badge x={56} y={42} s={1.3} mood="calm" sign="plus" />
    </>,
    true,
  ),
  'Activity/empty_state_activity_large.png': scene(
    240,
    200,
    <>
      <Panel x={-8} y={-4} width={150} height={128}>
        {[18, 54, 90].map((y) => (
          <G key={y}>
            <Circle cx={26} cy={y + 10} r={11} fill={violet[300]} />
            <Words x={46} y={y + 2} width={48} size={6} fill={violet[350]} />
            <Words x={46} y={y + 13} width={32} />
            <Words x={112} y={y + 7} width={22} />
          </G>
        ))}
      </Panel>
      <Magnifier x={58} y={44} s={0.9} />
    </>,
  ),
  'Limits/limits_banner_image.png': scene(150, 120, <Gauge s={1.06} />),
  'Limits/limits_error.png': scene(
    200,
    170,
    <>
      <Gauge s={1.5} full />
      <Badge x={52} y={42} s={1.2} mood="bad" sign="alert" />
    </>,
  ),
};

/** A gauge that shows how much of a limit is used. */
function Gauge({ s, full = false }: { s: number; full?: boolean }) {
  return (
    <G transform={`translate(0 12) scale(${s})`} fill="none" strokeLinecap="round">
      <Path d="M-38 8A38 38 0 0 1 38 8" stroke={violet[300]} strokeWidth={13} />
      <Path
        d={full ? 'M-38 8A38 38 0 0 1 38 8' : 'M-38 8A38 38 0 0 1 13-27.5'}
        stroke={full ? red[400] : green[500]}
        strokeWidth={13}
      />
      <Path d={full ? 'M0 8 23-6' : 'M0 8 9-17'} stroke={violet[500]} strokeWidth={6} />
      <Circle cy={8} r={8} fill={violet[500]} />
    </G>
  );
}
