import { Component, computed, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type ProjectWarning, warningTranslationKey } from '@/model/project-warnings';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';

export interface NodeWarnings {
  readonly warnings: () => readonly ProjectWarning[];
  readonly onSelect?: ((warning: ProjectWarning) => void) | undefined;
}

@Component({
  selector: 'lv-manual-mode-warning-popup',
  imports: [IllustrationWarningFilled, Tooltip],
  template: `
    <lv-tooltip [text]="text()">
      <button type="button" lv-button-unstyled (click)="select()">
        <lv-illustration-warning-filled />
      </button>
    </lv-tooltip>
  `,
  styleUrl: './mark.css',
})
export class WarningMark {
  private readonly translate = inject(TranslateService);

  readonly data = signal<NodeWarnings | undefined>(undefined);

  protected readonly text = computed(() =>
    this.warnings()
      .map((warning) => String(this.translate.instant(warningTranslationKey(warning), warning)))
      .map((text, index) => `${index + 1}. ${text}`)
      .join('\n'),
  );
  private readonly warnings = computed(() => this.data()?.warnings() ?? []);

  protected select(): void {
    const [first] = this.warnings();
    if (first) this.data()?.onSelect?.(first);
  }
}
