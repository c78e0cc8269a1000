interface CampaignListeners {
  /** A notification is about to show while the application is in front. */
  onReceived(event: unknown): void;
  /** The user tapped a notification or a message within the application; it may lead somewhere. */
  onTapped(event: unknown, link?: string): void;
}

/** The second push service, from which marketing writes to customers. */
export interface PushCampaigns {
  start(listeners: CampaignListeners): Promise<void>;
  /** By this the service knows its user again; without an id it is the device's. */
  setExternalUserId(id?: string): Promise<void>;
  /** Campaigns choose by tags whom they reach. */
  sendTag(key: string, value: string): Promise<void>;
}
