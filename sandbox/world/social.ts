import { Random } from './random.ts';
import { createWorldState } from './state.ts';

export interface SocialProfile {
  id: string;
  handle: string;
  name: string;
  bio: string;
  hasImage: boolean;
  following: number;
  followers: number;
}

export interface SocialPost {
  id: string;
  author: SocialProfile;
  createdAt: string;
  text: string;
  pictures: number;
  hasVideo: boolean;
  comments: number;
  mirrors: number;
  likes: number;
  /** The original, if this post only shares another one. */
  mirrorOf?: SocialPost;
}

const people: [handle: string, name: string, bio: string][] = [
  ['zelto', 'Zelto', 'Cripto para toda **América Latina**. https://www.zelto.example'],
  ['ana.suarez', 'Ana Suárez', 'Escribe sobre _Lightning_ y pagos pequeños. De lo demás habla @zelto'],
  ['bloco.norte', 'Bloco Norte', 'Notícias de #cripto do norte do Brasil'],
  ['valle', 'Valle de México', ''],
  ['cadena.sur', 'Cadena Sur', 'Encuentros en Montevideo, el primer jueves de cada mes'],
  ['nodo.andino', 'Nodo Andino', 'Nodos a 2.600 metros'],
];

const longText = `Cómo le expliqué Lightning a mi abuela.

Ella tuvo un almacén durante cuarenta años, así que empecé por el cuaderno de fiado.

Cuando una vecina compraba pan todos los días, nadie iba al banco por cada pan. Se anotaba en el cuaderno, y a fin de mes se hacía una sola cuenta.

«Eso lo inventé yo», dijo mi abuela.

Casi. Con el cuaderno había que confiar en quien lo llevaba. En un canal de Lightning, las dos partes tienen el mismo cuaderno y firman cada renglón. Si una desaparece, la otra presenta la última página firmada y recibe lo suyo.

«¿Y si la vecina quiere pagarle al carnicero, que no tiene cuaderno con ella?»

Entonces paga a través de ti: tú tienes un cuaderno con cada uno. La vecina te anota un pan, tú le anotas un pan al carnicero, y nadie puede quedarse con el pan en el camino.

Se quedó pensando un rato.

«Está bien. Pero el pan lo sigo cobrando yo.»`;

/** The newest first. Every third one has pictures. */
const feed: [handle: string, text: string][] = [
  [
    'zelto',
    'Tres cosas para tener claras antes de empezar: *qué* es una moneda digital, *cómo* se mueve y **quién guarda las llaves**.',
  ],
  ['ana.suarez', 'Pagar el café con Lightning tardó 0,8 segundos. El café tardó cuatro minutos.'],
  [
    'bloco.norte',
    'Novo encontro em Recife na quinta. Traga um amigo e a sua pergunta mais difícil. #recife #cripto',
  ],
  ['nodo.andino', 'Subimos un nodo a la montaña. La conexión aguantó mejor que nosotros. #bitcoin'],
  ['valle', '¿Cuál fue tu primera moneda? La mía, un satoshi en 2019.\n\nTodavía lo tengo.'],
  ['cadena.sur', 'Del último encuentro: cómo revisar una dirección antes de enviar, en dos minutos.'],
  ['ana.suarez', 'Tres días por la costa sin efectivo: hospedaje, almuerzo y hasta el ferry, todo con QR.'],
  ['nodo.andino', 'Los bloques salen un poco más rápido esta semana. #bitcoin #mineria'],
  ['valle', 'Una billetera no guarda monedas.\n\nGuarda llaves, y las monedas están en la cadena.'],
  [
    'bloco.norte',
    'Caminhada de domingo com o grupo de cripto do bairro. Regra única: ninguém fala de preço até o almoço.',
  ],
  [
    'zelto',
    'Nadie de Zelto te va a pedir tu contraseña, tu PIN ni tus códigos. **Ni por teléfono ni por mensaje.**',
  ],
  [
    'nodo.andino',
    'Best question of the meetup, from a ten-year-old: “If everybody has a copy, who has the original?”',
  ],
  ['ana.suarez', longText],
  ['cadena.sur', 'Ya está la charla de ayer con @ana.suarez: https://www.zelto.example/talks/lightning'],
  ['bloco.norte', 'Troquei de celular, e a frase de recuperação funcionou de primeira. Papel e caneta!'],
  ['zelto', 'Así amaneció el camino a nuestro encuentro en los Andes. Gracias a quienes subieron.'],
  ['valle', 'My barber now has a QR code beside the mirror. Same haircut, exact change.'],
  ['cadena.sur', 'El jueves hay taller de copias de seguridad. Traigan lápiz, papel y paciencia.'],
];

const replies = [
  '¡Muy bueno!',
  'Gracias por compartirlo.',
  'Se lo mandé a mi hermana.',
  'Adorei!',
  'Me pasó lo mismo la semana pasada.',
  '¿Hay más sobre esto?',
  'Well said.',
  'Así lo voy a explicar yo también.',
  'Justo lo hablábamos ayer.',
  'Muito bom, obrigado!',
  'Totalmente de acuerdo.',
  'Lo guardo para después.',
  'Saludos desde Rosario.',
  'Jajaja, tal cual.',
];

/** Profiles, posts and comments of a small social network, the same in every new world. */
export const getSocialNetwork = createWorldState((world) => {
  let random = new Random(271);
  const now = world.clock.now();
  const profiles = people.map(
    ([handle, name, bio], index): SocialProfile => ({
      id: `0x0${index + 1}`,
      handle,
      name,
      bio,
      hasImage: index !== 3,
      following: random.below(300),
      followers: random.below(9000),
    }),
  );
  // The index of a post decides whether it has images or a video.
  const createPost = (index: number, author: SocialProfile, text: string): SocialPost => ({
    id: `0x01-0x${(4096 - index).toString(16)}`,
    author,
    createdAt: new Date(now - (index + 1) * 37 * 60_000).toISOString(),
    text,
    pictures: index % 3 === 0 ? 1 + (index % 4) : 0,
    hasVideo: index % 17 === 5,
    comments: index === 0 ? 14 : random.below(14),
    mirrors: random.below(40),
    likes: random.below(700),
  });
  const originals = Array.from({ length: 520 }, (_, index) => {
    const [handle, text] = feed[index % feed.length] as (typeof feed)[number];
    // The texts begin anew with other authors, so that a profile has them all before any comes twice.
    const round = Math.floor(index / feed.length);
    const author = people.findIndex(([name]) => name === handle) + round;
    return createPost(index, profiles[author % profiles.length] as SocialProfile, text);
  });
  return {
    profiles,
    /** The newest first. */
    posts: originals.map((original, index): SocialPost => {
      const isMirror = index % 11 === 7;
      const mirroredPost = originals[index + 8];
      return isMirror && mirroredPost ? { ...original, mirrorOf: mirroredPost } : original;
    }),
    commentsOn: (id: string): SocialPost[] => {
      const postIndex = originals.findIndex((post) => post.id === id);
      const post = originals[postIndex];
      if (!post) return [];
      const postAge = now - Date.parse(post.createdAt);
      // Each post has its own seed, so that its comments stay the same.
      random = new Random(postIndex);
      return Array.from({ length: post.comments }, (_, index) => ({
        ...createPost(
          index + 1000,
          profiles[random.below(profiles.length)] as SocialProfile,
          replies[(postIndex + index) % replies.length] as string,
        ),
        // The newest first, and none is older than the post.
        createdAt: new Date(now - (postAge * (index + 1)) / (post.comments + 1)).toISOString(),
        id: `${id}-${index}`,
        pictures: 0,
        hasVideo: false,
        comments: 0,
      }));
    },
  };
});
