import { localize, type Texts } from '../../http/localize.ts';
import { milliseconds } from '../clock.ts';
import type { Customer } from '../customers.ts';
import type { World } from '../world.ts';

interface Promotion {
  shop: string;
  description: Texts;
  cashback: number;
  /** 0 is Monday. */
  weekdays: number[];
  discount?: number;
  /** The most cashback that a purchase can earn, in the country's currency. */
  maxCashback?: number;
  coupon?: string;
  url?: string;
  /** Some promotions of the card service have no image. */
  image?: string;
}

const everyDay = [0, 1, 2, 3, 4, 5, 6];

const promotions: Record<'AR' | 'BR', Promotion[]> = {
  AR: [
    {
      shop: 'Café del Parque',
      description: {
        es: 'Pagando en cualquiera de sus locales',
        pt: 'Pagando em qualquer uma das lojas',
        en: 'When you pay at any of its branches',
      },
      cashback: 15,
      weekdays: everyDay,
      maxCashback: 5000,
      image: 'coffee',
    },
    {
      shop: 'Supermercado El Sol',
      description: {
        es: 'En compras desde 20.000 ARS, en el local y online',
        pt: 'Em compras a partir de 20.000 ARS, na loja ou online',
        en: 'On purchases from 20.000 ARS, in the shop and online',
      },
      cashback: 10,
      discount: 20,
      weekdays: [2],
      maxCashback: 12_000,
      image: 'market',
    },
    {
      shop: 'Cine Aurora',
      description: {
        es: 'Dos entradas al precio de una',
        pt: 'Dois ingressos pelo preço de um',
        en: 'Two tickets for the price of one',
      },
      cashback: 12,
      discount: 50,
      weekdays: [1, 2, 3],
      coupon: 'ZELTOCINE',
      url: 'https://cineaurora.example/promos',
      image: 'cinema',
    },
    {
      shop: 'Librería Norte',
      description: {
        es: 'En toda la tienda, menos textos escolares',
        pt: 'Em toda a loja, menos livros didáticos',
        en: 'On everything except schoolbooks',
      },
      cashback: 10,
      weekdays: [5, 6],
      url: 'https://librerianorte.example',
      image: 'books',
    },
    {
      shop: 'Parrilla La Esquina',
      description: {
        es: 'De noche, para consumir en el local',
        pt: 'À noite, para consumir no local',
        en: 'In the evening, when you eat in',
      },
      cashback: 20,
      weekdays: [3, 4],
      maxCashback: 15_000,
      image: 'food',
    },
    {
      shop: 'Farmacia Central',
      description: { es: 'En perfumería', pt: 'Em perfumaria', en: 'On perfumes and cosmetics' },
      cashback: 8,
      weekdays: [0],
      image: 'health',
    },
    {
      shop: 'Heladería Polo',
      description: { es: 'En helado por kilo', pt: 'Em sorvete por quilo', en: 'On ice cream by the kilo' },
      cashback: 10,
      discount: 15,
      weekdays: [6],
    },
  ],
  BR: [
    {
      shop: 'Padaria Bela Vista',
      description: {
        es: 'En cualquiera de sus locales',
        pt: 'Em qualquer uma das lojas',
        en: 'At any of its branches',
      },
      cashback: 12,
      weekdays: everyDay,
      maxCashback: 30,
      image: 'coffee',
    },
    {
      shop: 'Mercado do Bairro',
      description: {
        es: 'En compras desde R$ 100, en el local u online',
        pt: 'Em compras a partir de R$ 100, na loja ou online',
        en: 'On purchases from R$ 100, in the shop or online',
      },
      cashback: 8,
      discount: 15,
      weekdays: [1],
      maxCashback: 60,
      image: 'market',
    },
    {
      shop: 'Cinema Lumiar',
      description: {
        es: 'Dos entradas al precio de una',
        pt: 'Dois ingressos pelo preço de um',
        en: 'Two tickets for the price of one',
      },
      cashback: 10,
      discount: 50,
      weekdays: [0, 1, 2],
      coupon: 'ZELTOCINE',
      url: 'https://cinemalumiar.example/promo',
      image: 'cinema',
    },
    {
      shop: 'Livraria Aurora',
      description: {
        es: 'En toda la tienda, menos textos escolares',
        pt: 'Em toda a loja, menos livros didáticos',
        en: 'On everything except schoolbooks',
      },
      cashback: 8,
      weekdays: [5, 6],
      image: 'books',
    },
    {
      shop: 'Restaurante Maré',
      description: { es: 'En la cena', pt: 'No jantar', en: 'At dinner' },
      cashback: 15,
      weekdays: [3, 4],
      image: 'food',
    },
    {
      shop: 'Sorveteria Polar',
      description: { es: 'En potes de un litro', pt: 'Em potes de um litro', en: 'On one-litre tubs' },
      cashback: 10,
      weekdays: [6],
    },
  ],
};

const toIsoDay = (moment: number) => new Date(moment).toISOString().slice(0, 10);

/** Returns the promotions of a country. Their dates move along with the clock, so they never expire. */
export function getActivePromotions({ account, language }: Customer, origin: string, { clock }: World) {
  return promotions[account.country === 'AR' ? 'AR' : 'BR'].map(
    ({ shop, description, cashback, weekdays, discount, maxCashback, coupon, url, image }, index) => ({
      id: 301 + index,
      title: shop,
      description: localize(language, description),
      image_url: image ? `${origin}/images/promotions/${image}` : '',
      cashback_percentage: cashback,
      discount_percentage: discount ?? null,
      max_cashback: maxCashback ?? null,
      coupon_code: coupon ?? null,
      weekdays,
      start_date: toIsoDay(clock.now() - milliseconds({ days: 12 })),
      end_date: toIsoDay(clock.now() + milliseconds({ days: 40 })),
      promotion_url: url ?? null,
    }),
  );
}
