import {
  Component,
  computed,
  inject,
  input,
  type OnDestroy,
  type OnInit,
  output,
} from '@angular/core';
import { AnalyticsEvent, type AnalyticsEventSource } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { Icon } from '@/ui/icons/icon';
import { ActionMenu } from '@/ui/menus/action-menu';
import { ActionMenuSvgElement } from '@/ui/menus/action-menu-element';
import { type Command, offeredGroups } from './command';

/** Commands at the lower edge of small screens. */
@Component({
  selector: 'lv-command-sheet',
  imports: [ActionMenu, ActionMenuSvgElement, Icon],
  template: `
    <lv-action-menu (closed)="closed.emit()">
      @for (command of offered(); track command) {
        <lv-action-menu-svg-element
          [title]="command.name()"
          [hint]="command.hint()"
          [disabled]="!command.canRun()"
          (clicked)="choose(command)"
        >
          <lv-icon [icon]="command.icon" />
        </lv-action-menu-svg-element>
      }
    </lv-action-menu>
  `,
})
@NamedLogger('CommandSheet')
export class CommandSheet implements OnInit, OnDestroy {
  private readonly analyticsService = inject(AnalyticsService);

  readonly commands = input.required<readonly Command[]>();
  readonly source = input.required<AnalyticsEventSource>();
  /** For what customers choose several times, or try. Else a choice closes the sheet. */
  readonly staysOpen = input(false);
  readonly closed = output();

  protected readonly offered = computed(() => offeredGroups([this.commands()]).flat());

  ngOnInit(): void {
    this.track(AnalyticsEvent.MANUAL_MOBILE_SHOW_CARD);
  }

  ngOnDestroy(): void {
    this.track(AnalyticsEvent.HIDE_ACTIVE_CARD);
  }

  private track(event: AnalyticsEvent): void {
    this.analyticsService.trackAndLogEvent(this, event, { source: this.source() });
  }

  protected choose(command: Command): void {
    if (!this.staysOpen()) this.closed.emit();
    command.run(this.source());
  }
}
