import type { ComponentType, Ref } from 'react';

export interface WebPageHandle {
  /** One step back within the page. */
  goBack(): void;
}

interface WebPageProps {
  ref?: Ref<WebPageHandle>;
  uri: string;
  /** What the page is, for whoever doesn't see it. */
  title: string;
  onLoaded?: () => void;
  /** Cookies and storage last as long as the page is open. */
  isPrivate?: boolean;
  /** Runs in the page, before its own scripts. A browser allows that in no foreign page. */
  script?: string;
  /** A text that the page has posted; what other sites send is ignored. */
  onMessage?: (message: string) => void;
  /** Told with each step within the page whether one can go back there. A browser doesn't tell. */
  onNavigate?: (canGoBack: boolean) => void;
}

/**
 * A page of the web inside the application, for addresses that a setting or a back end gave. One out of a link never
 * comes here: whatever the page shows, it stands under our header.
 */
export type WebPageComponent = ComponentType<WebPageProps>;
