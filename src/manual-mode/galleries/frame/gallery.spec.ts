import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { ManualModeSidebarSettingsActions, SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { Gallery, type GalleryForm } from './gallery';
import { GalleryTile } from './gallery-tile';
import { MoreDesigns } from './more-designs';

const numbers = Array.from({ length: 2000 }, (_, index) => index);
const hasTwoColumns = signal(true);
const moreDesigns = {
  canChoose: () => true,
  areOffered: (_: string, category: string) => category === 'FLOWERS',
  getAll: vi.fn(),
};

@Component({
  imports: [Gallery, GalleryTile],
  template: `
    <div style="width: 248px; height: 400px">
      <lv-gallery
        designs="Clipart"
        [form]="form()"
        [sidebarTab]="tab"
        [categories]="['ALL', 'FLOWERS']"
        [(category)]="category"
      >
        <button *lvGalleryTile="let number of tiles(); key: keyOf" class="number">
          {{ number }}
        </button>
        <p galleryEmpty>Nothing</p>
      </lv-gallery>
    </div>
  `,
})
class Numbers {
  readonly gallery = viewChild.required<Gallery<number>>(Gallery);
  readonly form = signal<GalleryForm>('sidebar');
  readonly tiles = signal<readonly number[]>(numbers);
  readonly category = signal('ALL');
  readonly tab = SidebarTab.CLIPARTS;
  readonly keyOf = String;
}

async function show(form: GalleryForm) {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: MoreDesigns, useValue: moreDesigns },
      {
        provide: ManualModeSidebarSettingsActions,
        useValue: { isTwoColumnView: () => hasTwoColumns },
      },
    ],
  });
  hasTwoColumns.set(true);
  const fixture = TestBed.createComponent(Numbers);
  const element = fixture.nativeElement as HTMLElement;
  document.body.append(element);
  onTestFinished(() => fixture.destroy());
  fixture.componentInstance.form.set(form);
  /** The numbers whose middle is seen. */
  const seen = () => {
    const view = element.querySelector('cdk-virtual-scroll-viewport')?.getBoundingClientRect();
    return Array.from(element.querySelectorAll('.number')).flatMap((tile) => {
      const { x, y, width, height } = tile.parentElement?.getBoundingClientRect() ?? new DOMRect();
      const [left, top] = [x + width / 2, y + height / 2];
      const isSeen =
        view && left > view.left && left < view.right && top > view.top && top < view.bottom;
      return isSeen ? [Number(tile.textContent)] : [];
    });
  };
  await vi.waitFor(() => expect(seen()[0]).toBe(0));
  return { owner: fixture.componentInstance, element, seen };
}

it('keeps its place when the customer changes the columns', async () => {
  const { owner, element, seen } = await show('sidebar');
  expect(element.querySelectorAll('.number').length).toBeLessThan(100);
  owner.gallery().scrollToTile(1000);
  await vi.waitFor(() => expect(seen()[0]).toBe(1000));
  hasTwoColumns.set(false);
  await vi.waitFor(() => expect(seen()[0]).toBe(1000));
  hasTwoColumns.set(true);
  await vi.waitFor(() => expect(seen().slice(0, 2)).toEqual([1000, 1001]));
});

it.each(['sidebar', 'row'] as const)('shows a tile that comes at the end of a %s', async (form) => {
  const { owner, seen } = await show(form);
  owner.tiles.set([...numbers, 2000]);
  owner.gallery().scrollToTile(2000);
  await vi.waitFor(() => expect(seen()).toContain(2000));
});

it('leads the arrow keys from tile to tile, and none of them on to the page', async () => {
  const { element } = await show('sidebar');
  const moveOnPage = vi.fn();
  document.addEventListener('keydown', moveOnPage);
  onTestFinished(() => document.removeEventListener('keydown', moveOnPage));
  element.querySelector<HTMLElement>('.number')?.focus();
  await userEvent.keyboard('{ArrowRight}{ArrowDown}{ArrowLeft}');
  expect(document.activeElement?.textContent.trim()).toBe('2');
  expect(moveOnPage).not.toHaveBeenCalled();
});

it('goes on by the arrow keys when the tile that had the focus is gone', async () => {
  const { owner, element, seen } = await show('sidebar');
  const focused = () => Number(document.activeElement?.textContent || NaN);
  element.querySelector<HTMLElement>('.number')?.focus();
  await userEvent.keyboard('{ArrowDown}');
  owner.tiles.set(numbers.filter((number) => number !== 2));
  await vi.waitFor(() => expect(focused()).toBe(3));
  await userEvent.keyboard('{End}');
  await vi.waitFor(() => expect(seen()).toContain(1999));
  await vi.waitFor(() => expect(seen()).toContain(focused()));
  await userEvent.keyboard('{ArrowUp}');
  expect(focused()).toBeGreaterThan(1900);
});

it('begins each category at its start, and offers in a row what more there is of it', async () => {
  const { owner, element, seen } = await show('row');
  owner.gallery().scrollToTile(1000);
  await vi.waitFor(() => expect(seen()[0]).toBe(1000));
  const tabs = element.querySelectorAll<HTMLElement>('[role=tab]');
  tabs[1]?.click();
  await vi.waitFor(() => expect(seen()[0]).toBe(0));
  expect(owner.category()).toBe('FLOWERS');
  expect(element.textContent).not.toContain('Nothing');
  owner.tiles.set([]);
  await vi.waitFor(() => expect(element.textContent).toContain('Nothing'));
  element.querySelector<HTMLElement>('.more')?.click();
  expect(moreDesigns.getAll).toHaveBeenCalledExactlyOnceWith('Clipart', 'FLOWERS');
});
