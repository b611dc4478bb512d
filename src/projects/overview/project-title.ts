import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconCloud } from '@/ui/icons/project-icons';
import { LvDateTime } from '@/ui/pipes/date-time';

/** What the open project is called and when it was saved. A star says that it has changed since. */
@Component({
  selector: 'lv-project-title',
  imports: [IconCloud, LvDateTime, TranslatePipe],
  template: `
    <h1 [class.visually-hidden]="!name()">
      {{ name() || ('COMMON.DEFAULT_SAVE_FILENAME' | translate) }}
    </h1>
    @if (lastSavedDate(); as date) {
      <p>
        @if (isCloudProject()) {
          <icon-cloud />
        }
        {{ 'COMMON.SAVED_ON' | translate }} {{ date | lvDateTime
        }}{{ hasUnsavedChanges() ? '*' : '' }}
      </p>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
      text-align: center;
    }

    h1,
    p {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    h1 {
      font: var(--weight-bold) var(--text-md) / var(--leading-normal) var(--font-text);
    }

    p {
      --icon-width: 1.2em;
      --icon-height: 1.2em;

      color: var(--color-ink-soft);
      font-size: var(--text-xs);
    }

    icon-cloud {
      display: inline-block;
      vertical-align: middle;
    }
  `,
})
export class ProjectTitle {
  readonly name = input.required<string>();
  readonly lastSavedDate = input<Date>();
  readonly isCloudProject = input.required<boolean>();
  readonly hasUnsavedChanges = input.required<boolean>();
}
