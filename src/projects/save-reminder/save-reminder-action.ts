import { inject, Injectable } from '@angular/core';
import { CacheDomain, SettingsKey } from '@/core/cache-domains';
import { CacheApi } from '@/core/platform-services/cache-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import type { OpenProject } from '../contracts/open-project';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { SaveReminderDialogComponent } from './save-reminder-dialog';

const MINUTES_UNTIL_CHOSEN = 15;
const MINUTES_PROPOSED = 30;
const MINUTE = 60_000;
const NEVER = 'never';

/** Reminds the customer at intervals of saving the open project. */
@Injectable({ providedIn: 'root' })
export class SaveReminderAction {
  private readonly cacheApi = inject(CacheApi);
  private readonly portalService = inject(PortalService);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  /** Whose customer is reminded. */
  private project: OpenProject | undefined;
  /** Saves the open project. Without it no project is open, and nobody is reminded. */
  private save: (() => void) | undefined;
  private timer: ReturnType<typeof setTimeout> | undefined;
  /** Tells whether a start was overtaken while it read the interval. */
  private startCount = 0;

  async initScheduler(save: () => void): Promise<void> {
    this.project = this.openProjectHolder.current;
    this.save = save;
    await this.resumeScheduler();
  }

  /** Begins a full interval, unless one is running or the project was closed. */
  async resumeScheduler(): Promise<void> {
    if (!this.save || this.timer !== undefined) return;
    const start = ++this.startCount;
    const minutes = await this.getReminderTime();
    if (start !== this.startCount || minutes === undefined) return;
    this.timer = setTimeout(() => void this.openSaveReminderDialog(), minutes * MINUTE);
  }

  stopScheduler(): void {
    this.startCount++;
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  /** The next designer may have begun its own reminder already. */
  leave(project: OpenProject): void {
    if (this.project !== project) return;
    this.stopScheduler();
    this.project = undefined;
    this.save = undefined;
  }

  async openSaveReminderDialog(): Promise<void> {
    this.stopScheduler();
    await this.portalService.awaitDialogsEmpty();
    if (!this.save) return;
    const isChosen = await this.saveReminderTimeSetByUser();
    const minutes = isChosen ? await this.getReminderTime() : MINUTES_PROPOSED;
    const answer = await this.portalService.openDialog(SaveReminderDialogComponent, minutes);
    if (answer.actionType === DialogResult.Confirm) {
      await this.setReminderTime(answer.selectedMinutes);
      this.save();
    }
    await this.resumeScheduler();
  }

  /** Nothing stands for never. */
  async setReminderTime(minutes: number | undefined): Promise<void> {
    const value = minutes === undefined ? NEVER : String(minutes);
    await this.cacheApi.setValue(CacheDomain.SETTINGS, SettingsKey.SAVE_REMINDER_TIME, value);
  }

  async getReminderTime(): Promise<number | undefined> {
    const value = await this.readSetting();
    if (value === undefined) return MINUTES_UNTIL_CHOSEN;
    return value === NEVER ? undefined : Number(value);
  }

  async saveReminderTimeSetByUser(): Promise<boolean> {
    return (await this.readSetting()) !== undefined;
  }

  private readSetting(): Promise<string | undefined> {
    return this.cacheApi.getValue(CacheDomain.SETTINGS, SettingsKey.SAVE_REMINDER_TIME);
  }
}
