import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { pageChildren } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import { ManualModePageQuery } from '../document/page-query';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { PageLabelGeneratorService } from '../pages/page-label-generator-service';
import { ManualModeSelectionQuery } from '../view/selection';
import { SELECTED_KINDS } from './page-content-kinds';
import { selectionChange } from './selecting';

const SPOKEN_WORDS = 8;

/**
 * To keyboards and screen readers a canvas is nothing. This lies over it and leads with two keys from
 * one thing on the page to the next; all that can be done with it works as with a mouse then.
 */
@Component({
  selector: 'lv-page-objects',
  imports: [TranslatePipe],
  template: `
    <div
      tabindex="0"
      role="application"
      [attr.aria-label]="pageName()"
      [attr.aria-description]="'MANUAL_MODE.OBJECTS.HINT' | translate"
      (keydown.pagedown)="reach($event, 1)"
      (keydown.pageup)="reach($event, -1)"
    ></div>
    <p class="visually-hidden" aria-live="polite">{{ reached() }}</p>
  `,
  styles: `
    :host,
    div {
      position: absolute;
      inset: 0;
      pointer-events: none;
    }

    div:focus-visible {
      outline-offset: -3px;
    }
  `,
})
export class PageObjects {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly selectedIds = inject(ManualModeSelectionQuery).selectedNodeIds;
  private readonly photos = inject(ProjectPhotosQuery).allResourcesMap;
  private readonly labelGenerator = inject(PageLabelGeneratorService);
  private readonly translateService = inject(TranslateService);
  private readonly locale = inject(appLocale);
  private readonly select = selectionChange(AnalyticsEventSource.SHORTCUTS);

  protected readonly reached = signal('');
  protected readonly pageName = computed(() => {
    const { custom } = this.pageQuery.selectedPageNode();
    const { selectedProduct, metadata } = this.query;
    const names = this.labelGenerator.getPageNames(selectedProduct(), metadata(), custom);
    const list = new Intl.ListFormat(pageLanguageOf(this.locale()));
    return list.format(names.map(({ content }) => content));
  });
  /** From the back to the front. */
  private readonly objects = computed(() =>
    pageChildren(this.query.nodes(), this.pageQuery.selectedPageId())
      .filter(({ common, custom }) => common.selectable && SELECTED_KINDS.includes(custom.type))
      .toSorted((a, b) => a.common.zIndex - b.common.zIndex),
  );

  protected reach(event: Event, step: 1 | -1): void {
    event.preventDefault();
    const objects = this.objects();
    const last = this.selectedIds().at(-1);
    const present = objects.findIndex(({ id }) => id === last);
    const start = step === 1 ? -1 : 0;
    const next = objects.at(((present < 0 ? start : present) + step) % objects.length);
    if (!next) return this.reached.set(this.text('NOTHING'));
    this.select({ type: 'set', selectedNodes: [next.id] });
    // Without its place, the second of two empty frames would not be told at all.
    const place = objects.indexOf(next) + 1;
    const told = { name: this.nameOf(next), place, count: objects.length };
    this.reached.set(String(this.translateService.instant('MANUAL_MODE.OBJECTS.REACHED', told)));
  }

  private nameOf({ custom }: ManualModeNode): string {
    switch (custom.type) {
      case 'photo-resource': {
        const photo = this.photos().get(custom.projectPageResource.resourceId ?? '');
        return photo ? this.text('PHOTO', photo.originalFileName) : this.text('PHOTO_PLACE');
      }
      case 'rich-text-resource':
      case 'spine-text':
        return this.text('TEXT', firstWordsOf(custom.content));
      case 'clipart-resource':
        return this.text('CLIPART');
      default:
        return this.text('BACKGROUND');
    }
  }

  private text(name: string, value = ''): string {
    return String(this.translateService.instant(`MANUAL_MODE.OBJECTS.${name}`, { value })).trim();
  }
}

function firstWordsOf(html: string): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  const paragraphs = [...body.children].map(({ textContent }) => textContent);
  return paragraphs.join(' ').trim().split(/\s+/).slice(0, SPOKEN_WORDS).join(' ');
}
