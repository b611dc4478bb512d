import {
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  input,
  output,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ButtonClose } from '../controls/buttons/buttons';

let createdShells = 0;

/** What every dialog draws: a scrim with a box of title, content and actions. */
@Component({
  selector: 'lv-dialog-v2',
  imports: [ButtonClose, TranslatePipe],
  templateUrl: './dialog-shell.html',
  styleUrl: './dialog-shell.css',
  host: {
    role: 'dialog',
    'aria-modal': 'true',
    tabindex: '0',
    '[attr.aria-labelledby]': 'titleId',
  },
})
export class DialogShell {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly titleId = `dialog-title-${createdShells++}`;

  /** Off where content such as an open list may reach beyond the box. */
  readonly overflowHidden = input(true);
  readonly showCancelTopRight = input(false);
  readonly showCancelBottom = input(false);
  readonly cancelPressed = output();

  constructor() {
    afterNextRender(() => {
      this.takeFocus();
      // What lies behind is inert: without a trap the focus only goes round by way of the browser.
      this.trapFocus().catch(() => undefined);
    });
  }

  /** A field of the dialog may have taken it already. */
  private takeFocus(): void {
    const { activeElement } = this.host.ownerDocument;
    if (!this.host.contains(activeElement)) this.host.focus({ preventScroll: true });
  }

  private async trapFocus(): Promise<void> {
    const { FocusTrapFactory } = await import('@angular/cdk/a11y');
    if (this.destroyRef.destroyed) return;
    const trap = this.injector.get(FocusTrapFactory).create(this.host);
    this.destroyRef.onDestroy(() => trap.destroy());
  }
}
