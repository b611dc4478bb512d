import { Component, Injectable, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, Observable, Subject } from 'rxjs';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { GalleryApi } from '@/photos/gallery/gallery-api';
import { ImageService } from '@/photos/images/image-service';
import { ReturnedImages } from '@/photos/images/returned-images';
import { newPhotoEntry, newPhotoResource } from '@/photos/testing/photo-fixture';
import { show } from '@/ui/testing/show';
import type { OpenProject } from '../contracts/open-project';
import { projectWarningsSourceToken } from '../contracts/project-warnings-source';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { provideEntries } from '../entries/provide-entries';
import { FileExistsValidator } from './file-exists-validator';
import { keepKnownWarnings } from './known-warnings';
import { OverviewWarningBar } from './overview-warning-bar';
import { PhotoValidationService } from './photo-validation-service';
import { ProjectWarningsQuery } from './project-warnings-query';
import type { WarningSelectionChange } from './warning-navigation';

type Warnings = readonly ProjectWarning[];

const emptyPage = (pageIndex: number): ProjectWarning => ({
  type: WarningKind.Page,
  warning: WarningType.EMPTY_PAGE,
  pageIndex,
});

describe('photos on the device', () => {
  const missing = new Set<string>();
  const imagesExist = vi.fn(async (photos: readonly { readonly id: string }[]) =>
    photos
      .filter(({ id }) => missing.has(id))
      .map(({ id }) => ({
        type: WarningKind.Resource as const,
        warning: WarningType.IMAGE_NOT_FOUND,
        resourceId: id,
      })),
  );
  const askedIds = () => imagesExist.mock.lastCall?.[0].map(({ id }) => id);

  beforeEach(() => {
    missing.clear();
    imagesExist.mockClear();
    TestBed.configureTestingModule({
      providers: [{ provide: ImageService, useValue: { imagesExist } }],
    });
  });

  it('are asked for once, and again when the customer was away', async () => {
    const validator = TestBed.inject(FileExistsValidator);
    const [a, b] = [newPhotoResource('a'), newPhotoResource('b')];
    missing.add('a');
    const check = async (photos = [a, b]) =>
      (await validator.checkForFileNotFoundWarnings(photos, true)).map(
        ({ resourceId }) => resourceId,
      );
    expect(await check([a, a])).toEqual(['a']);
    missing.clear();
    expect(await check()).toEqual(['a']);
    expect(askedIds()).toEqual(['b']);
    document.dispatchEvent(new Event('visibilitychange'));
    expect(await check()).toEqual([]);
    expect(askedIds()).toEqual(['a', 'b']);
  });

  it('are asked for again when the gallery has changed', async () => {
    const validator = TestBed.inject(FileExistsValidator);
    const photos = [newPhotoResource('a')];
    missing.add('a');
    const lists: number[] = [];
    validator.checkForFileNotFoundWarnings$(photos).subscribe((list) => lists.push(list.length));
    await vi.waitFor(() => expect(lists).toEqual([1]));
    missing.clear();
    TestBed.inject(ReturnedImages).look();
    await vi.waitFor(() => expect(lists).toEqual([1, 0]));
  });

  it('are followed: whatever another check finds out shows at once', async () => {
    const validator = TestBed.inject(FileExistsValidator);
    const photos = [newPhotoResource('a')];
    const lists: number[] = [];
    validator.checkForFileNotFoundWarnings$(photos).subscribe((list) => lists.push(list.length));
    await vi.waitFor(() => expect(lists).toEqual([0]));
    missing.add('a');
    await validator.checkForFileNotFoundWarnings(photos);
    await vi.waitFor(() => expect(lists).toEqual([0, 1]));
  });

  it('are missing from each entry that shows them', async () => {
    const entry = newPhotoEntry('one');
    missing.add(entry.resource.id);
    const entries = [entry, newPhotoEntry('other'), { ...entry, id: 'copy' }];
    const warnings =
      await TestBed.inject(PhotoValidationService).checkForFileNotFoundWarnings(entries);
    expect(warnings.map(({ placeableResourceId }) => placeableResourceId)).toEqual(['one', 'copy']);
  });
});

it('known warnings stay the same objects wherever they move, and twins stay two', () => {
  const [first, twin, third] = [emptyPage(1), emptyPage(1), emptyPage(3)];
  const known = [first, twin, third];
  expect(
    keepKnownWarnings(
      known,
      known.map((warning) => ({ ...warning })),
    ),
  ).toBe(known);
  const moved = keepKnownWarnings(known, [emptyPage(3), emptyPage(2), emptyPage(1), emptyPage(1)]);
  expect(moved.map((warning) => known.indexOf(warning))).toEqual([2, -1, 0, 1]);
});

describe('the warnings of the open project', () => {
  const found = { one: new Subject<Warnings>(), other: new Subject<Warnings>() };

  const sourceNamed = (name: keyof typeof found) => {
    @Injectable({ providedIn: 'root' })
    class Source {
      warningsForProjectWithId$ = (): Observable<Warnings> => found[name];
    }
    return { supports: () => true, load: async () => Source };
  };

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: provideEntries(
        projectWarningsSourceToken,
        sourceNamed('one'),
        sourceNamed('other'),
      ),
    });
    const project = { kind: 'page-based', projectId: () => 'open' } as Partial<OpenProject>;
    TestBed.inject(OpenProjectHolder).enter(project as OpenProject);
  });

  it('are known when each source has checked, in the order of the sources', async () => {
    const lists: Warnings[] = [];
    TestBed.inject(ProjectWarningsQuery)
      .warningsForProjectWithId$('open')
      .subscribe((list) => lists.push(list));
    await vi.waitFor(() => expect(found.other.observed).toBe(true));
    found.other.next([emptyPage(2)]);
    expect(lists).toEqual([]);
    found.one.next([emptyPage(5)]);
    expect(lists).toEqual([[emptyPage(5), emptyPage(2)]]);
    found.one.next([]);
    expect(lists[1]?.[0]).toBe(lists[0]?.[1]);
    found.other.next([emptyPage(2)]);
    expect(lists).toHaveLength(2);
  });

  it('are never simply none because the project is not open', async () => {
    const warnings$ = TestBed.inject(ProjectWarningsQuery).warningsForProjectWithId$('closed');
    await expect(firstValueFrom(warnings$)).rejects.toThrow('closed is not open');
  });
});

describe('the warning bar', () => {
  @Component({
    imports: [OverviewWarningBar],
    template: `
      <lv-overview-warning-bar
        [warnings]="warnings()"
        [selected]="selected()"
        (selectedChange)="select($event)"
      />
    `,
  })
  class Screen {
    readonly warnings = signal([emptyPage(0), emptyPage(1), emptyPage(2)]);
    readonly selected = signal<ProjectWarning | undefined>(undefined);
    ledTo: number[] = [];

    select({ warning, userInput }: WarningSelectionChange): void {
      this.selected.set(warning);
      if (userInput && warning) this.ledTo.push(this.warnings().indexOf(warning));
    }
  }

  const addPhotos = vi.fn(async () => undefined);
  const takeNewPhotos = vi.fn(async () => []);

  beforeEach(() => {
    const galleryApi = { addPhotos, takeNewPhotos };
    TestBed.configureTestingModule({ providers: [{ provide: GalleryApi, useValue: galleryApi }] });
  });

  it('brings missing photos back to their places, without choosing them for others', async () => {
    const { owner, element, settle } = await show(Screen);
    const button = () => element.querySelector<HTMLElement>('lv-missing-photos button');
    expect(button()).toBeNull();
    const missing = (resourceId: string): ProjectWarning => ({
      type: WarningKind.Resource,
      warning: WarningType.IMAGE_NOT_FOUND,
      resourceId,
    });
    owner.warnings.set([missing('a'), missing('b')]);
    await settle();
    button()?.click();
    await vi.waitFor(() => expect(takeNewPhotos).toHaveBeenCalledOnce());
    expect(addPhotos).toHaveBeenCalledOnce();
  });

  it('leads from one warning to the next, in a circle, and corrects itself in silence', async () => {
    const { owner, element, settle } = await show(Screen);
    const text = () => element.textContent.replaceAll(/\s+/g, ' ');
    const press = async (label: string) => {
      element.querySelector<HTMLElement>(`[aria-label="WARNINGS.${label}"]`)?.click();
      await settle();
    };
    expect(text()).toContain('(1/3)');
    await press('PREVIOUS');
    expect(text()).toContain('(3/3)');
    await press('NEXT');
    await press('NEXT');
    expect(owner.ledTo).toEqual([2, 0, 1]);

    owner.warnings.update(([first, , third]) => [first, third].filter((warning) => !!warning));
    await settle();
    expect(text()).toContain('(1/2)');
    owner.warnings.set([]);
    await settle();
    expect(text()).toBe('');
    expect(owner.selected()).toBeUndefined();
    expect(owner.ledTo).toHaveLength(3);
  });
});
