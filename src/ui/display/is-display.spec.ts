import { Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { IsDisplay } from './is-display';
import { type DisplaySize, IsDisplayService } from './is-display-service';

afterAll(() => page.viewport(1440, 900));

describe('IsDisplayService', () => {
  it.each([
    [1280, 'desktop'],
    [1024, 'desktop'],
    [1023, 'tablet'],
    [800, 'tablet'],
    [799, 'phone'],
    [320, 'phone'],
  ] as const)('calls a window of %i px a %s and nothing else', async (width, expected) => {
    await page.viewport(width, 700);
    const service = TestBed.inject(IsDisplayService);
    const sizes: DisplaySize[] = ['phone', 'tablet', 'desktop'];
    expect(sizes.filter((size) => service.isDisplay(size))).toEqual([expected]);
  });

  it('tells signals and streams when the window crosses a breakpoint', async () => {
    await page.viewport(900, 700);
    const service = TestBed.inject(IsDisplayService);
    const heard: boolean[] = [];
    const subscription = service.isDisplay$('tablet').subscribe((isTablet) => heard.push(isTablet));
    await page.viewport(850, 700);
    await page.viewport(1100, 700);
    await vi.waitFor(() => expect(service.isDesktopSignal()).toBe(true));
    expect(heard).toEqual([true, false]);
    subscription.unsubscribe();
  });
});

@Component({
  imports: [IsDisplay],
  template: `
    <p *lvIsDisplay="size(); else other">main</p>
    <ng-template #other>alternative</ng-template>
    <b *lvIsNotDisplay="'phone'">not a phone</b>
  `,
})
class Screen {
  readonly size = signal<DisplaySize>('desktop');
}

describe('lvIsDisplay', () => {
  const textOf = (fixture: ComponentFixture<Screen>) =>
    (fixture.nativeElement as HTMLElement).textContent.trim();

  it('switches its template only when the class of the window changes', async () => {
    await page.viewport(1100, 700);
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    const main = (fixture.nativeElement as HTMLElement).querySelector('p');
    await page.viewport(1200, 700);
    await fixture.whenStable();
    expect((fixture.nativeElement as HTMLElement).querySelector('p')).toBe(main);
    await page.viewport(700, 700);
    await vi.waitFor(() => expect(textOf(fixture)).toBe('alternative'));
  });

  it('follows a change of the size it asks for', async () => {
    await page.viewport(900, 700);
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    expect(textOf(fixture)).toBe('alternativenot a phone');
    fixture.componentInstance.size.set('tablet');
    await fixture.whenStable();
    expect(textOf(fixture)).toBe('mainnot a phone');
  });

  it('refuses an alternative that is no template', () => {
    @Component({
      imports: [IsDisplay],
      template: `<p *lvIsDisplay="'phone'; else $any('text')"></p>`,
    })
    class Mistaken {}
    expect(() => TestBed.createComponent(Mistaken).detectChanges()).toThrow(
      "lvIsDisplayElse must be a TemplateRef, but received 'text'.",
    );
  });
});
