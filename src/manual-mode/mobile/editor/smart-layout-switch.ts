import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Switch } from '@/ui/controls/choices/switch';
import { IconShuffle } from '@/ui/icons/photo-icons';
import { ToastService } from '@/ui/toast/toast-service';
import { PageSmartLayoutCommands } from '../../commands/page-smart-layout-commands';

/** Has the photos of the whole page laid out, and anew as often as the customer likes. */
@Component({
  selector: 'lv-designer-manual-mode-mobile-smart-layout',
  imports: [IconShuffle, Switch, TranslatePipe],
  template: `
    @if (commands.arrange.isOffered()) {
      <lv-switch
        data-ftus-manual-mode-smart-layout
        [value]="commands.arrange.isOn?.() ?? false"
        (valueChange)="commands.arrange.run(source)"
      >
        {{ 'MANUAL_MODE.SMART_LAYOUT.TITLE' | translate }}
      </lv-switch>
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-label]="commands.shuffle.name()"
        [attr.aria-disabled]="!commands.shuffle.canRun()"
        (click)="shuffle()"
      >
        <icon-shuffle />
      </button>
    }
  `,
  styles: `
    :host {
      --switch-label-font-size: var(--text-sm);

      display: flex;
      align-items: center;
      justify-content: center;
      text-align: start;
    }

    @media (width < 380px) {
      :host {
        --switch-label-font-size: var(--text-xs);
      }
    }

    lv-switch {
      padding: var(--space-3) 0;
    }

    button {
      --icon-width: 24px;
      --icon-height: 24px;

      display: grid;
      place-items: center;
      width: var(--control-height);
      height: var(--control-height);
      color: var(--color-primary);

      &[aria-disabled='true'] {
        opacity: 0.4;
      }
    }
  `,
})
export class SmartLayoutSwitch {
  private readonly toastService = inject(ToastService);

  protected readonly commands = inject(PageSmartLayoutCommands);
  protected readonly source = AnalyticsEventSource.SMART_LAYOUT_BUTTON;

  protected shuffle(): void {
    const { canRun, hint, run } = this.commands.shuffle;
    if (canRun()) run(this.source);
    else this.toastService.displayMessage(hint());
  }
}
