import { TestBed } from '@angular/core/testing';
import { Degree } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { constantValue$ } from '@/core/state/value-observable';
import { newUuid } from '@/core/values';
import { ImagePlacement, ImageTag } from '@/model/image-placement';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { withCloudProjectId } from '@/model/project/cloud-marks';
import type { Section } from '@/model/project/layout';
import { newLibraryPhoto, type PlaceableResource } from '@/model/project/library';
import { ProjectQuery } from '@/projects/contracts/project-query';
import { RuntimeImageErrorQuery } from '../images/runtime-image-errors';
import { newPhotoEntry, newPhotoResource } from '../testing/photo-fixture';
import { ImageAddPersistor } from './image-add-persistor';
import { LibraryQuery } from './library-query';
import { LibraryPersistor } from './library-store';
import { SectionPersistor, SectionQuery } from './section-store';

const titleOf = (sectionId: string): PlaceableResource => ({
  id: `${sectionId}_section_title`,
  resource: {
    id: 'text',
    type: ResourceType.SIMPLE_TEXT_RESOURCE,
    text: 'Norway',
    fontColor: '#000',
    fontFamily: 'serif',
    rotation: Degree(0),
    isRaisedPrint: false,
  },
  imagePlacement: ImagePlacement.forFullImage({ width: 4, height: 1 }),
  selected: true,
  tags: [],
});

const sectionOf = (id: string, ...items: string[]): Section => ({ id, items, selected: true });

function start(entries: readonly PlaceableResource[], sections: readonly Section[] = []) {
  const library = TestBed.inject(LibraryQuery);
  const libraryPersistor = TestBed.inject(LibraryPersistor);
  const sectionPersistor = TestBed.inject(SectionPersistor);
  libraryPersistor.replaceAllImages(entries);
  sectionPersistor.setSections(sections);
  return { library, libraryPersistor, sectionPersistor };
}

const idsOf = (entries: readonly { readonly id: string }[] | undefined) =>
  entries?.map(({ id }) => id);

describe('the library', () => {
  it('gives a photo at most one kind of page, and texts none', () => {
    const { library, libraryPersistor } = start([
      { ...newPhotoEntry('a'), fillsSpread: true },
      titleOf('s'),
    ]);
    const tagsOf = (id: string) => library.getEntity(id)?.tags;

    libraryPersistor.placePhotoOnSinglePage('a');
    libraryPersistor.placePhotoOnDoublePage('a');
    expect(tagsOf('a')).toEqual([ImageTag.DOUBLE_PAGE_IMAGE]);
    const placed = library.images();
    libraryPersistor.placePhotoOnDoublePage('a');
    libraryPersistor.placePhotoOnDoublePage('s_section_title');
    libraryPersistor.placePhotoOnSinglePage('gone');
    expect(library.images()).toBe(placed);

    libraryPersistor.placePhotoOnNormalPage('a');
    expect(library.getEntity('a')).toMatchObject({ tags: [], fillsSpread: false });
  });

  it('tells only the readers of what has changed', () => {
    const [a, b] = [newPhotoEntry('a'), newPhotoEntry('b')];
    const { library, libraryPersistor } = start([a, b, titleOf('s')]);
    const seen: unknown[] = [];
    const subscription = library.photos$.subscribe((photos) => seen.push(idsOf(photos)));

    libraryPersistor.upsertImages([{ ...a }, { ...b }]);
    libraryPersistor.toggleImageSelection('s_section_title');
    expect(library.getEntity('a')).toBe(a);
    expect(library.photos$.value).toBe(library.photos$.value);
    expect(seen).toEqual([['a', 'b']]);

    libraryPersistor.setSelectedImages(['b']);
    expect(library.getEntity('b')).toBe(b);
    expect(idsOf(library.selectedPhotos$.value)).toEqual(['b']);
    libraryPersistor.clearStaticResources();
    expect(idsOf(library.images())).toEqual(['a', 'b']);
    subscription.unsubscribe();
  });

  it('changes only the named parts of a placement', () => {
    const { library, libraryPersistor } = start([newPhotoEntry('a')]);
    libraryPersistor.setImagePlacementOf('a', { frameRotation: Degree(90) });
    const placement = library.getEntity('a')?.imagePlacement;
    expect(placement).toBeInstanceOf(ImagePlacement);
    expect([placement?.frameRotation, placement?.frameAspectRatio.value]).toEqual([90, 4 / 3]);
  });

  it('leaves out deselected sections with their titles', () => {
    const entries = [newPhotoEntry('a'), newPhotoEntry('b'), titleOf('s'), titleOf('t')];
    const { library, sectionPersistor } = start(entries, [sectionOf('s', 'a'), sectionOf('t')]);
    const seen: unknown[] = [];
    const subscription = library.selectedImagesInSelectedSections$.subscribe((each) =>
      seen.push(idsOf(each)),
    );
    sectionPersistor.toggleSectionSelection('s');
    expect(seen).toEqual([idsOf(entries), ['b', 't_section_title']]);
    subscription.unsubscribe();
  });

  it('finds photos by id and by group, without the copies on a cover', () => {
    const inGroup = (id: string, groupId: number) =>
      newPhotoEntry(id, { structureData: { groupId } });
    const ignoredPhotoGroupImages$ = constantValue$(['cover']);
    TestBed.configureTestingModule({
      providers: [{ provide: ProjectQuery, useValue: { ignoredPhotoGroupImages$ } }],
    });
    const alike = [inGroup('a', 3), inGroup('cover', 3), inGroup('b', -1), inGroup('c', 3)];
    const { library } = start([...alike, titleOf('s')]);
    expect(idsOf(library.photosByGroup$(3).value)).toEqual(['a', 'c']);
    expect(library.photosByGroup$(-1).value).toEqual([]);
    expect(idsOf(library.photosByIds$(['c', 's_section_title', 'gone', 'a']).value)).toEqual([
      'c',
      'a',
    ]);
    expect(library.photoById$('s_section_title').value).toBeUndefined();
  });
});

describe('the sections', () => {
  it('take their photos along when they are deleted', () => {
    const section = sectionOf('s', 'a');
    const { library, sectionPersistor } = start(
      [newPhotoEntry('a'), newPhotoEntry('b')],
      [section],
    );
    sectionPersistor.addEmptySection(0);
    sectionPersistor.deleteSectionAndImages(section);
    expect(idsOf(library.images())).toEqual(['b']);
    expect(TestBed.inject(SectionQuery).sections()).toMatchObject([{ items: [], selected: true }]);
  });
});

it('adds a photo twice as two, each with its own group and errors', () => {
  const { library } = start([]);
  const cloudPhoto = withCloudProjectId(newPhotoResource(newUuid()), 'cloud');
  const photo = newPhotoResource('photo');
  const errors: ResourceWarning[] = [
    { type: WarningKind.Resource, warning: WarningType.INVALID_IMAGE, resourceId: 'photo' },
  ];
  const added = TestBed.inject(ImageAddPersistor).addPhotoResourcesToProject(
    { photos: [photo, photo, cloudPhoto], errors },
    7,
  );

  expect(library.images()).toEqual(added);
  expect(added.map(({ resource }) => resource.structureData.groupId)).toEqual([8, 9, 10]);
  const resourceIds = added.map(({ resource }) => resource.id);
  expect(new Set([...resourceIds, ...added.map(({ id }) => id), photo.id]).size).toBe(7);
  expect(resourceIds[2]).toMatch(new RegExp(`^${cloudPhoto.id}_____.{36}$`));
  const found = TestBed.inject(RuntimeImageErrorQuery).imageErrors();
  expect(found.map(({ resourceId }) => resourceId)).toEqual(resourceIds.slice(0, 2));
  expect(added[0]).toEqual({ ...newLibraryPhoto(photo), ...added[0] });
});
