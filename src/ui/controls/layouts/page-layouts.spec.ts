import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PageStickySections, WithSidebarLayout } from './page-layouts';

@Component({
  imports: [PageStickySections, WithSidebarLayout],
  template: `
    <div style="width: 900px; height: 300px">
      <lv-with-sidebar-layout>
        <div lv-with-sidebar-layout-sidebar style="width: 200px">Kapitel</div>
        <lv-page-sticky-sections lv-with-sidebar-layout-content>
          <div lv-page-content style="height: 2000px">Seiten</div>
          <footer lv-page-sticky-footer>In den Warenkorb</footer>
        </lv-page-sticky-sections>
      </lv-with-sidebar-layout>
    </div>
  `,
})
class Overview {}

describe('lv-with-sidebar-layout', () => {
  it('keeps the footer in view however long the content is', async () => {
    const fixture = TestBed.createComponent(Overview);
    await fixture.whenStable();
    const element = fixture.nativeElement as HTMLElement;
    const bottomOf = (selector: string) =>
      element.querySelector(selector)?.getBoundingClientRect().bottom;
    expect(bottomOf('footer')).toBe(bottomOf('div'));
  });
});
