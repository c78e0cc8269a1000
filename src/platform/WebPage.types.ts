import type { ComponentType } from 'react';

/** A page of the web inside the application. */
export type WebPageComponent = ComponentType<{ uri: string; title: string; onLoaded: () => void }>;
