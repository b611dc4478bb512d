import { Component, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Switch } from '../controls/choices/switch';
import { InputTextComponent } from '../controls/text-fields/input-text';
import type { FilteringSettings } from './gallery-settings';

@Component({
  selector: 'lv-photo-gallery-filter-menu',
  imports: [InputTextComponent, Switch, TranslatePipe],
  templateUrl: './photo-gallery-filter-menu.html',
  styles: `
    :host {
      --switch-label-font-size: 13px;

      display: flex;
      flex-direction: column;
      gap: 16px;
      min-width: 260px;
      padding: var(--space-4);
      border-radius: var(--radius-md);
      background: var(--color-surface);
      box-shadow: var(--shadow-floating);
      outline: var(--edge-of-floating);
      font-size: 13px;
      font-weight: 600;
    }

    :host:empty {
      display: none;
    }

    label {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
    }

    lv-input-text {
      flex: none;
      width: 120px;
    }
  `,
  host: {
    '[hidden]': '!settings()',
    '(document:click)': 'closeFromOutside($event)',
    '(keydown.escape)': 'menuClose.emit()',
  },
})
export class PhotoGalleryFilterMenu {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly settings = input<FilteringSettings>();
  readonly settingsChange = output<FilteringSettings>();
  readonly menuClose = output();

  protected change(changes: Partial<FilteringSettings>): void {
    const settings = this.settings();
    if (settings) this.settingsChange.emit({ ...settings, ...changes });
  }

  protected closeFromOutside({ target }: Event): void {
    if (!this.host.contains(target as Node)) this.menuClose.emit();
  }
}
