import { Component, inject, input } from '@angular/core';
import type { Params } from '@angular/router';
import { PagedProjectPersistor } from '../paged-projects/paged-project-store';
import { OverviewNavigation } from './overview-navigation';

/** A flag on the upper edge of a page, which leads to where its photos are put in order. */
@Component({
  selector: 'lv-overview-marker',
  template: `
    <button type="button" lv-button-unstyled [attr.aria-label]="label()" (click)="openSection()">
      <ng-content />
    </button>
  `,
  styleUrl: './overview-marker.css',
})
export class OverviewMarker {
  private readonly navigation = inject(OverviewNavigation);
  private readonly projectPersistor = inject(PagedProjectPersistor);

  readonly label = input.required<string>();
  readonly pageIndex = input.required<number>();
  /** Tells the structure editor where to begin. */
  readonly section = input.required<Params>();

  protected async openSection(): Promise<void> {
    this.projectPersistor.setPageToReturnTo(this.pageIndex());
    await this.navigation.openStructureEditor(this.section());
  }
}
