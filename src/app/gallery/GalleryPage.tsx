import { lazyComponent } from '@zelto/norvela';
import { Gallery } from '../../../packages/norvela/gallery/Gallery';

const KitGallery = lazyComponent(async () => ({
  default: (await import('@/components/gallery/KitGallery')).KitGallery,
}));

/**
 * Shows every control in every state, for developers and for the browser tests: `?gallery&theme=dark` or
 * `?gallery=kit`.
 */
export default function GalleryPage() {
  const wanted = new URLSearchParams(globalThis.location?.search);
  const theme = wanted.get('theme') === 'dark' ? 'dark' : 'light';
  if (wanted.get('gallery') !== 'kit') return <Gallery theme={theme} />;
  return <KitGallery />;
}
