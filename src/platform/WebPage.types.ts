import type { ComponentType } from 'react';

/**
 * A page of the web inside the application, for addresses that a setting or a back end gave. One out of a link never
 * comes here: whatever the page shows, it stands under our header.
 */
export type WebPageComponent = ComponentType<{ uri: string; title: string; onLoaded: () => void }>;
