import { Component, ElementRef, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { afterClick } from '@/core/dom/after-click';
import { HEX_COLOR } from '@/core/util/texts';
import { ButtonClose } from '@/ui/controls/buttons/buttons';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { InputTextComponent } from '@/ui/controls/text-fields/input-text';
import { IconAddBackgroundColor } from '@/ui/icons/design-icons';
import { Popper } from '@/ui/popup/popper';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeCustomColorsAction } from '../../colors/manual-mode-custom-colors-action';

const BEGINNING = /^(#[0-9a-f]{0,6})?$/i;

/** Takes a colour by its code, which then stands among the backgrounds. */
@Component({
  selector: 'lv-background-color-picker',
  imports: [
    ButtonClose,
    IconAddBackgroundColor,
    InputTextComponent,
    Popper,
    Tooltip,
    TranslatePipe,
  ],
  template: `
    <lv-tooltip [text]="'MANUAL_MODE.SIDEBAR.BACKGROUNDS.ADD_BACKGROUND_COLOR' | translate">
      <button
        type="button"
        lv-button-unstyled
        class="opener"
        [disabled]="disabled()"
        [attr.aria-expanded]="isOpen()"
        [lvPopper]="isOpen()"
        [popperContent]="popup"
        popperPlacement="right-start"
        strategy="fixed"
        (click)="isOpen() ? close() : isOpen.set(true)"
      >
        <icon-add-background-color />
      </button>
    </lv-tooltip>
    <ng-template #popup>
      <div
        class="popup"
        role="dialog"
        [attr.aria-label]="'MANUAL_MODE.NEW_BACKGROUND.TITLE' | translate"
      >
        <header>
          {{ 'MANUAL_MODE.NEW_BACKGROUND.TITLE' | translate }}
          <button type="button" lv-button-close (click)="close()"></button>
        </header>
        <lv-input-text
          size="small"
          placeholder="#000000"
          [autofocus]="true"
          [hideCharacterLimit]="true"
          [title]="'COLORS.HEX' | translate"
          [characterLimit]="7"
          [invalid]="isInvalid()"
          (inputModelChange)="type($event)"
          (keydown.enter)="take()"
          (focusout)="leaveField()"
        />
        <p>{{ 'MANUAL_MODE.NEW_BACKGROUND.DESCRIPTION' | translate }}</p>
        @if (isInvalid()) {
          <p class="error" role="alert">{{ invalidText | translate }}</p>
        }
      </div>
    </ng-template>
  `,
  styles: `
    .opener {
      --icon-width: 24px;
      --icon-height: 24px;

      display: grid;
      place-items: center;
      min-width: 32px;
      min-height: 32px;
      color: var(--color-primary);

      &:disabled {
        opacity: 0.4;
      }
    }

    .popup {
      z-index: var(--layer-menu);
      display: grid;
      gap: var(--space-3);
      width: 260px;
      margin-left: var(--space-3);
      padding: var(--space-4);
      border-radius: var(--radius-md);
      background: var(--color-surface);
      box-shadow: var(--shadow-floating);
      outline: var(--edge-of-floating);
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      font-weight: var(--weight-bold);
    }

    p {
      margin: 0;
      color: var(--color-ink-soft);
      font-size: var(--text-sm);
    }

    .error {
      color: var(--color-danger);
    }

    @media (pointer: coarse) {
      .opener {
        min-width: 44px;
        min-height: 44px;
      }
    }
  `,
  host: { '(document:click)': 'closeFromOutside($event)', '(keydown.escape)': 'close()' },
})
export class BackgroundColorPicker {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly runner = inject(UserActionRunner);
  private readonly customColorsAction = inject(ManualModeCustomColorsAction);
  private readonly toastService = inject(ToastService);

  readonly disabled = input(false);

  protected readonly invalidText = 'COLORS.MY_COLORS.INVALID_STRING';
  protected readonly isOpen = signal(false);
  protected readonly isInvalid = signal(false);

  /** On the way to a colour there may be others, which nobody wants to keep. */
  private typed = '';

  protected type(color: string): void {
    this.isInvalid.set(!BEGINNING.test(color));
    this.typed = color;
  }

  /** A new colour moves the backgrounds, one of which may just be pressed. */
  protected leaveField(): void {
    afterClick(() => this.take());
  }

  protected take(): void {
    const color = this.typed;
    this.isInvalid.set(color !== '' && !HEX_COLOR.test(color));
    if (color === '' || this.isInvalid()) return;
    this.typed = '';
    const event = { source: AnalyticsEventSource.COLOR_PICKER };
    void this.runner.run(this.customColorsAction, event, { color });
  }

  protected close(): void {
    this.take();
    if (this.isInvalid()) this.toastService.translateAndDisplayMessage(this.invalidText);
    this.typed = '';
    this.isInvalid.set(false);
    this.isOpen.set(false);
  }

  protected closeFromOutside({ target }: Event): void {
    if (!this.host.contains(target as Node)) this.close();
  }
}
