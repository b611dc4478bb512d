import { inject, Injectable } from '@angular/core';
import { AppEntryPointService } from '@/backend/navigation/app-entry-point-service';
import { injectWhenCalled } from '@/core/inject-when-called';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { type EntryPoint, EntryPointType } from '@/core/platform-services/redirect-to-screen-api';
import { FILE_UPLOAD_PLUGIN } from '@/platform/upload/file-upload-plugin';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';

/** Leads a start into the project that a notification names, or that was left without saving. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileAppEntrypointService')
export class MobileAppEntrypointService extends AppEntryPointService {
  private readonly plugin = inject(FILE_UPLOAD_PLUGIN);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly logger = inject(Logger);
  private readonly notificationEntry = injectWhenCalled(
    async () => (await import('./notification-entry')).NotificationEntry,
  );
  private readonly autosaveOffer = injectWhenCalled(
    async () => (await import('./autosave-offer')).AutosaveOffer,
  );

  override tryNavigateByEntryPoint(): Promise<boolean> {
    return this.orStay(async () => {
      const entryPoint = await this.plugin.getEntryPoint();
      this.logger.info(this, 'current entry-point', entryPoint);
      const isHandled =
        entryPoint.type !== EntryPointType.EMPTY && (await this.handleForwarding(entryPoint));
      return isHandled || this.continueAutosave();
    });
  }

  override handleForwarding(entryPoint: EntryPoint): Promise<boolean> {
    return this.orStay(async () => (await this.notificationEntry()).open(entryPoint));
  }

  private async continueAutosave(): Promise<boolean> {
    if (!(await this.autosavePersistenceApi.hasAutosave())) return false;
    return (await this.autosaveOffer()).tryContinue();
  }

  /** Whatever fails, the customer can still begin something or open it from the list. */
  private async orStay(goOn: () => Promise<boolean>): Promise<boolean> {
    try {
      return await goOn();
    } catch (error) {
      this.logger.error(this, 'failed to go on where the customer was', error);
      return false;
    }
  }
}
