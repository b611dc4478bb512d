import { leaveApplication } from '../shell/back-button';
import { PluginEvents } from './plugin-events';

interface AppEvents {
  appStateChange: { isActive: boolean };
  appUrlOpen: { url: string };
}

/** Whether the application is in front, how it is called back, and how it is left. */
export class AppPlugin extends PluginEvents<AppEvents> {
  private isActive = true;

  constructor(private readonly isCovered: () => boolean) {
    super();
    document.addEventListener('visibilitychange', () => this.update());
  }

  async getState(): Promise<{ isActive: boolean }> {
    return { isActive: this.isInFront() };
  }

  async exitApp(): Promise<void> {
    leaveApplication();
  }

  openUrl(url: string): void {
    this.emit('appUrlOpen', { url });
  }

  update(): void {
    const isActive = this.isInFront();
    if (isActive === this.isActive) return;
    this.isActive = isActive;
    this.emit('appStateChange', { isActive });
  }

  private isInFront(): boolean {
    return document.visibilityState === 'visible' && !this.isCovered();
  }
}
