import type { EntryPoint } from '@/core/platform-services/redirect-to-screen-api';

/** Leads to what waits to be continued; bound by the area of projects. It never fails. */
export abstract class AppEntryPointService {
  /** For a start; answers false when there is nothing to go on with. */
  abstract tryNavigateByEntryPoint(): Promise<boolean>;
  /** For a tap on a notification; answers whether its project is open. */
  abstract handleForwarding(entryPoint: EntryPoint): Promise<boolean>;
}
