import { Component, ElementRef, viewChild } from '@angular/core';

/** Header and footer stay in view while the content between them scrolls. */
@Component({
  selector: 'lv-page-sticky-sections',
  template: `
    <div class="edge"><ng-content select="[lv-page-sticky-header]" /></div>
    <div #content class="content"><ng-content select="[lv-page-content]" /></div>
    <div class="edge"><ng-content select="[lv-page-sticky-footer]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      overflow: hidden;
    }

    .edge {
      flex: none;
    }

    .content {
      position: relative;
      flex: 1;
      min-height: 0;
      overflow: auto;
    }
  `,
})
export class PageStickySections {
  private readonly content = viewChild.required<ElementRef<HTMLElement>>('content');

  scrollToTop(): void {
    this.content().nativeElement.scrollTo(0, 0);
  }
}

@Component({
  selector: 'lv-preview-layout',
  template: `
    <div class="content"><ng-content select="[lv-preview-layout-content]" /></div>
    <div class="preview"><ng-content select="[lv-preview-layout-preview]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      height: 100%;
    }

    .content {
      flex: none;
      width: clamp(300px, 50%, 500px);
      overflow: auto;
    }

    .preview {
      flex: 1;
      min-width: 0;
      background: var(--color-sand-soft);
    }
  `,
})
export class PreviewLayout {}

/** The content moves below the sidebar when it would get less than half of the width. */
@Component({
  selector: 'lv-with-sidebar-layout',
  template: `
    <div class="sidebar"><ng-content select="[lv-with-sidebar-layout-sidebar]" /></div>
    <div class="content"><ng-content select="[lv-with-sidebar-layout-content]" /></div>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      height: 100%;
    }

    .sidebar,
    .content {
      max-height: 100%;
    }

    .sidebar {
      flex-grow: 1;

      &:empty {
        display: none;
      }
    }

    .content {
      flex-grow: 999;
      flex-basis: 0;
      min-width: 50%;
    }
  `,
})
export class WithSidebarLayout {}
