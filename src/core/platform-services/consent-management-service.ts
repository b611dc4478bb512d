/** Inject it as optional: the phone has no such dialog. */
export abstract class ConsentManagementService {
  abstract showConsentSettingsDialog(): void;
}
