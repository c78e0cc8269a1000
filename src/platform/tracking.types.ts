/** Whether the application may recognise its user across other companies' applications. */
export type TrackingStatus = 'authorized' | 'denied' | 'not-determined';
