export interface VideoPreviewProps {
  /** URL of the video. */
  uri: string;
  onLoad: () => void;
}
