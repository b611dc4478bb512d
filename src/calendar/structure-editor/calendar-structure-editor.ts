import { Component, inject, viewChild } from '@angular/core';
import type { ParamMap } from '@angular/router';
import { partsOfDay } from '@/model/calendar-tables';
import { SectionQuery } from '@/photos/library/section-store';
import { StructureEditorDragAndDropService } from '@/photos/structure-editor/structure-editor-drag-and-drop';
import { StructureEditorHelp } from '@/photos/structure-editor/structure-editor-help';
import { StructureEditorScreen } from '@/photos/structure-editor/structure-editor-screen';
import { TileFocus } from '@/photos/structure-editor/tile-focus';
import { TileMoves } from '@/photos/structure-editor/tile-moves';
import { TileSectionsScrollConfig } from '@/photos/structure-editor/tile-sections-scroll-config';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { CalendarProjectQuery } from '../project/calendar-project-store';
import { CalendarVisit } from '../project/calendar-visit';
import { CalendarStructureEditorSection } from './calendar-structure-editor-section';
import { MONTH_QUERY_PARAM } from './month-parameter';
import { monthsHelp } from './months-help';

/** Puts the photos of a calendar's months in order. */
@Component({
  selector: 'lv-calendar-structure-editor',
  imports: [
    CalendarStructureEditorSection,
    StructureEditorScreen,
    TileFocus,
    TileMoves,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  templateUrl: './calendar-structure-editor.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }

    lv-virtual-scroll-host {
      margin-top: var(--space-3);
    }

    lv-calendar-structure-editor-section {
      width: 100%;
      padding-bottom: var(--space-6);
    }
  `,
  providers: [StructureEditorDragAndDropService, StructureEditorHelp],
})
export class CalendarStructureEditor {
  private readonly sectionQuery = inject(SectionQuery);
  private readonly help = inject(StructureEditorHelp);
  private readonly virtualScroll = viewChild.required(VirtualScrollDirective);

  private readonly projectQuery = inject(CalendarProjectQuery);
  protected readonly visit = inject(CalendarVisit);
  protected readonly dragAndDrop = inject(StructureEditorDragAndDropService);
  protected readonly config = new TileSectionsScrollConfig();
  protected readonly ready = { emit: () => this.help.start(monthsHelp) };
  protected readonly scrollId = `calendar-structure-editor-${this.projectQuery.project()?.id}`;
  protected readonly placeParameters = [MONTH_QUERY_PARAM];

  protected scrollToMonth(address: ParamMap): void {
    const month = Number.parseInt(address.get(MONTH_QUERY_PARAM) ?? '', 10);
    const months = this.sectionQuery.sections();
    const index = months.findIndex(({ date }) => date && partsOfDay(date).month === month);
    if (index >= 0) this.virtualScroll().scrollTo({ index });
  }
}
