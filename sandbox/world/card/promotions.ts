import { milliseconds } from '../clock.ts';
import type { CountryCode } from '../countries.ts';
import type { World } from '../world.ts';

interface Promotion {
  shop: string;
  description: string;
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
      description: 'Pagando en cualquiera de sus locales',
      cashback: 15,
      weekdays: everyDay,
      maxCashback: 5000,
      image: 'coffee',
    },
    {
      shop: 'Supermercado El Sol',
      description: 'En compras desde 20.000 ARS, en el local y online',
      cashback: 10,
      discount: 20,
      weekdays: [2],
      maxCashback: 12_000,
      image: 'market',
    },
    {
      shop: 'Cine Aurora',
      description: 'Dos entradas al precio de una',
      cashback: 12,
      discount: 50,
      weekdays: [1, 2, 3],
      coupon: 'ZELTOCINE',
      url: 'https://cineaurora.example/promos',
      image: 'cinema',
    },
    {
      shop: 'Librería Norte',
      description: 'En toda la tienda, menos textos escolares',
      cashback: 10,
      weekdays: [5, 6],
      url: 'https://librerianorte.example',
      image: 'books',
    },
    {
      shop: 'Parrilla La Esquina',
      description: 'De noche, para consumir en el local',
      cashback: 20,
      weekdays: [3, 4],
      maxCashback: 15_000,
      image: 'food',
    },
    { shop: 'Farmacia Central', description: 'En perfumería', cashback: 8, weekdays: [0], image: 'health' },
    { shop: 'Heladería Polo', description: 'En helado por kilo', cashback: 10, discount: 15, weekdays: [6] },
  ],
  BR: [
    {
      shop: 'Padaria Bela Vista',
      description: 'Em qualquer uma das lojas',
      cashback: 12,
      weekdays: everyDay,
      maxCashback: 30,
      image: 'coffee',
    },
    {
      shop: 'Mercado do Bairro',
      description: 'Em compras a partir de R$ 100, na loja ou online',
      cashback: 8,
      discount: 15,
      weekdays: [1],
      maxCashback: 60,
      image: 'market',
    },
    {
      shop: 'Cinema Lumiar',
      description: 'Dois ingressos pelo preço de um',
      cashback: 10,
      discount: 50,
      weekdays: [0, 1, 2],
      coupon: 'ZELTOCINE',
      url: 'https://cinemalumiar.example/promo',
      image: 'cinema',
    },
    {
      shop: 'Livraria Aurora',
      description: 'Em toda a loja, menos livros didáticos',
      cashback: 8,
      weekdays: [5, 6],
      image: 'books',
    },
    { shop: 'Restaurante Maré', description: 'No jantar', cashback: 15, weekdays: [3, 4], image: 'food' },
    { shop: 'Sorveteria Polar', description: 'Em potes de um litro', cashback: 10, weekdays: [6] },
  ],
};

const toIsoDay = (moment: number) => new Date(moment).toISOString().slice(0, 10);

/** Returns the promotions of a country. Their dates move along with the clock, so they never expire. */
export function getActivePromotions(country: CountryCode, origin: string, { clock }: World) {
  return promotions[country === 'AR' ? 'AR' : 'BR'].map(
    ({ shop, description, cashback, weekdays, discount, maxCashback, coupon, url, image }, index) => ({
      id: 301 + index,
      title: shop,
      description,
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
