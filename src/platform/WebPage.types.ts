import type { ComponentType, Ref } from 'react';

export interface WebPageHandle {
  /** Goes one step back within the page. */
  goBack(): void;
}

interface WebPageProps {
  ref?: Ref<WebPageHandle>;
  uri: string;
  /** Describes the page for screen readers. Phones ignore this. */
  title: string;
  onLoaded?: () => void;
  /** Deletes cookies and storage when the page closes. Browsers ignore this. */
  isPrivate?: boolean;
  /**
   * JavaScript that runs in the page before its own scripts. In the browser it is ignored, because a browser
   * doesn't allow it in pages of other sites.
   */
  script?: string;
  /** Called with each text that the page posts. Messages from other sites are ignored. */
  onMessage?: (message: string) => void;
  /** Called after each step within the page with whether it can go back. Browsers don't report this. */
  onNavigate?: (canGoBack: boolean) => void;
}

/**
 * Shows a web page inside the application, for addresses from a setting or a back end. Never use it for an
 * address from a link: the page appears under the application's own header, so customers would trust a forged
 * one.
 */
export type WebPageComponent = ComponentType<WebPageProps>;
