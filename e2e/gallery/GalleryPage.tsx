import { lazyComponent } from '@zelto/norvela';
import { Gallery } from './controls/Gallery';

const KitGallery = lazyComponent(async () => ({
  default: (await import('./kit/KitGallery')).KitGallery,
}));

/**
 * Shows the controls of the design system (`?gallery&theme=dark`) or the application's own components
 * (`?gallery=kit`) in states that are hard to reach on a screen.
 */
export default function GalleryPage() {
  const wanted = new URLSearchParams(globalThis.location?.search);
  const theme = wanted.get('theme') === 'dark' ? 'dark' : 'light';
  if (wanted.get('gallery') !== 'kit') return <Gallery theme={theme} />;
  return <KitGallery />;
}
