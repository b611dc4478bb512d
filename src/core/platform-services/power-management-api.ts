export abstract class PowerManagementApi {
  /** Keeps the device awake during long work; the screen may dim. */
  abstract acquireWakelock(): Promise<void>;
  abstract releaseWakelock(): Promise<void>;
}
