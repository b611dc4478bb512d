import { nativePlugin } from '../native/native-plugin';

interface Consent {
  readonly enabled: boolean;
}

/** Keeps what the customer agreed to, and takes the events of those who did. */
export interface UserTrackingPlugin {
  isFirebaseEnabled(): Promise<Consent>;
  setFirebaseEnabled(consent: Consent): Promise<void>;
  isSentryEnabled(): Promise<Consent>;
  setSentryEnabled(consent: Consent): Promise<void>;
  logEvent(event: { readonly name: string; readonly params: object }): Promise<void>;
  redirectToTrackingSettings(): Promise<void>;
}

export const USER_TRACKING_PLUGIN = nativePlugin<UserTrackingPlugin>('UserTracking');
