export interface VideoPreviewProps {
  /** Address of the film. */
  uri: string;
  onLoad: () => void;
}
