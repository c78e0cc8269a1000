import * as appIcons from './appIcons';
import { FlashlightOff, FlashlightOn, QrScannerMask } from './camera';
import * as controls from './controls';
import { lazyDrawing } from './lazyDrawing';
import { SwapVert } from './menuIcons';
import { BagMovement } from './movements';
import { ExclamationViolet, ExclamationYellow } from './statusIcons';

const card = () => import('./card');
const orders = () => import('./orders');
const products = () => import('./products');
const quessa = () => import('./quessa');
const statuses = () => import('./statuses');

const OrderLimit = lazyDrawing(300, 150, orders, 'OrderLimit');
const OrderMarket = lazyDrawing(300, 150, orders, 'OrderMarket');
const OrderStopLimit = lazyDrawing(300, 150, orders, 'OrderStopLimit');
const OrderTrailingStop = lazyDrawing(300, 150, orders, 'OrderTrailingStop');

/** Drawings that screens choose by name. Icons are there at once, illustrations load when first shown. */
export const iconSet = {
  ...appIcons,
  ...controls,
  BagMovement,
  ExclamationViolet,
  ExclamationYellow,
  FlashlightOff,
  FlashlightOn,
  QrScannerMask,
  SwapVert,

  CardPigHand: lazyDrawing(120, 120, products, 'CardPigHand'),
  EmptyCryptoList: lazyDrawing(180, 150, products, 'EmptyCryptoList'),
  Orders: lazyDrawing(48, 40, orders, 'Orders'),
  EmptyOrder: lazyDrawing(180, 150, orders, 'EmptyOrder'),
  Estados_Success: lazyDrawing(120, 120, statuses, 'Estados_Success'),
  IllustrationZoRazi: lazyDrawing(300, 220, products, 'IllustrationZoRazi'),
  LastFourDigits: lazyDrawing(200, 130, card, 'LastFourDigits'),
  OnboardingModal1: lazyDrawing(240, 170, card, 'OnboardingModal1'),
  OnboardingModal2: lazyDrawing(240, 170, card, 'OnboardingModal2'),
  OnboardingModalDefi: lazyDrawing(190, 190, products, 'OnboardingModalDefi'),
  QrInsufficientBalance: lazyDrawing(150, 150, products, 'QrInsufficientBalance'),
  TradeSlider1: lazyDrawing(260, 210, orders, 'TradeSlider1'),
  TradeSlider2: lazyDrawing(260, 210, orders, 'TradeSlider2'),
  TradeSlider3: lazyDrawing(260, 210, orders, 'TradeSlider3'),
  TradeSlider4: lazyDrawing(260, 210, orders, 'TradeSlider4'),
  TradeSlider5: lazyDrawing(260, 210, orders, 'TradeSlider5'),
  TradeWidget: lazyDrawing(110, 110, orders, 'TradeWidget'),
  ZeltoCardDeletedCard: lazyDrawing(220, 170, card, 'ZeltoCardDeletedCard'),
  ZeltoCardEnvelope: lazyDrawing(220, 190, card, 'ZeltoCardEnvelope'),
  ZeltoCardHorizontalCard: lazyDrawing(320, 200, card, 'ZeltoCardHorizontalCard'),
  ZeltoCardVerticalCard: lazyDrawing(200, 320, products, 'ZeltoCardVerticalCard'),
  ZeltoQuessaLogo: lazyDrawing(175, 45, quessa, 'ZeltoQuessaLogo'),
  ZeltoQuessaLogoDark: lazyDrawing(175, 45, quessa, 'ZeltoQuessaLogoDark'),
  ZeltoQuessaOnboardingScreen: lazyDrawing(200, 200, quessa, 'ZeltoQuessaOnboardingScreen'),

  // All languages share one picture for each order type, because it contains no text.
  ZeltoGraphicLimitENG: OrderLimit,
  ZeltoGraphicLimitESP: OrderLimit,
  ZeltoGraphicLimitPORT: OrderLimit,
  ZeltoGraphicMarketENG: OrderMarket,
  ZeltoGraphicMarketESP: OrderMarket,
  ZeltoGraphicMarketPORT: OrderMarket,
  ZeltoGraphicStopLimitENG: OrderStopLimit,
  ZeltoGraphicStopLimitESP: OrderStopLimit,
  ZeltoGraphicStopLimitPORT: OrderStopLimit,
  ZeltoGraphicTrailingStopENG: OrderTrailingStop,
  ZeltoGraphicTrailingStopESP: OrderTrailingStop,
  ZeltoGraphicTrailingStopPORT: OrderTrailingStop,
};

export type IconSetName = keyof typeof iconSet;
