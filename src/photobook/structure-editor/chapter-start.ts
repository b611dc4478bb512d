import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The tile that says where a chapter starts. */
@Component({
  selector: 'lv-chapter-start',
  imports: [TranslatePipe],
  template: `
    <span class="designer-icon-chapter-thin" aria-hidden="true"></span>
    <span>{{ 'STRUCTURE.CHAPTER.START' | translate }}</span>
    <strong>{{ 'STRUCTURE.CHAPTER.TITLE' | translate: { name: sectionNumber() + 1 } }}</strong>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      justify-content: flex-end;
      width: 100%;
      height: 100%;
      padding: var(--space-2);
      border-radius: var(--radius-xs);
      background: var(--color-primary-soft);
      color: var(--color-primary);
      font-size: var(--text-xs);
      line-height: var(--leading-tight);
      cursor: grab;
    }

    .designer-icon-chapter-thin {
      margin-bottom: auto;
      font-size: 24px;
    }
  `,
})
export class ChapterStart {
  /** Counted from 0. */
  readonly sectionNumber = input.required<number>();
}
