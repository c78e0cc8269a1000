interface CampaignListeners {
  /** A notification is about to show while the application is in front. */
  onReceived(event: unknown): void;
  /** The user tapped a notification or an in-app message, which may have a link. */
  onTapped(event: unknown, link?: string): void;
}

/** The second push service, through which marketing sends messages to customers. */
export interface PushCampaigns {
  start(listeners: CampaignListeners): Promise<void>;
  /** Sets the id by which the service recognises the customer. Without an id, the device's id is used. */
  setExternalUserId(id?: string): Promise<void>;
  /** Sets a tag of the customer. Campaigns choose their recipients by tags. */
  sendTag(key: string, value: string): Promise<void>;
}
