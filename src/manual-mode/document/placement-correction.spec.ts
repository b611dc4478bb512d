import { TestBed } from '@angular/core/testing';
import { isPhotoNode, isUserEditableAreaNode } from '@/canvas/document/node-kinds';
import { withPhoto } from '@/canvas/document/photo-fit';
import { PX } from '@/core/geometry/units';
import { newPhotoResource } from '@/photos/testing/photo-fixture';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { at, newNode, photoNode, posterDocument, textNode, UNMOVED } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ManualModeHistory } from './history';
import { ProjectPhotosStore } from './project-photos';
import { ManualModeQuery } from './query';
import { ManualModePersistor, ManualModeStore } from './store';

const nodes = () => TestBed.inject(ManualModeQuery).nodes();
const positionOf = (id: string) => nodes().get(id)?.common.position;
const write = (...changed: Parameters<ManualModePersistor['updateNodes']>[0]) =>
  TestBed.inject(ManualModePersistor).updateNodes(changed);

beforeEach(() => {
  openDocument(posterDocument);
});

it('brings back what was moved off the page, and undo brings it back exactly', () => {
  const before = nodes();
  TestBed.inject(ManualModeHistory).step(() =>
    write(photoNode('photo', 'lake', { position: at(500, 80, 120, 90) })),
  );
  expect(positionOf('photo')?.centerX).toBeCloseTo(250);
  expect(nodes().get('text')).toBe(before.get('text'));
  TestBed.inject(ManualModeHistory).undo();
  expect(nodes()).toBe(before);
});

it('removes what the page has no place for', () => {
  const custom = { type: 'rich-text-resource', content: '', addons: ['UnknownAddOn'] } as const;
  write(newNode('text', custom));
  expect(nodes().has('text')).toBe(false);
  expect(nodes().get('page-0-area')?.custom).toMatchObject({ resources: ['white', 'photo'] });
});

it('looks at what comes to a page, though it did not change itself', () => {
  write(photoNode('far', 'lake', { position: at(500, 80) }));
  expect(positionOf('far')?.centerX).toBe(500);
  TestBed.inject(ManualModeStore).update(({ persisted }) => {
    const area = persisted.nodes.get('page-0-area');
    if (area && isUserEditableAreaNode(area)) area.custom.resources.push('far');
  });
  expect(positionOf('far')?.centerX).toBeCloseTo(220);
});

it('leaves no strip of the page beside a photo that is a little too small', () => {
  const transform = { ...UNMOVED, rotation: 90, scaleX: 0.747, scaleY: 0.747 };
  const frame = photoNode('photo', 'lake', { position: at(100, 100, 90, 120) });
  write(withPhoto(frame, { imageTransform: transform }));
  expect(scaleOfPhoto()).toBeCloseTo(0.75, 9);
});

it('fits a tilted photo into its frame anew once it has another shape', () => {
  setWidthOfLake(1000);
  write(withPhoto(photoNode('photo', 'lake'), { imageTransform: { ...UNMOVED, rotation: 45 } }));
  const scale = scaleOfPhoto();
  setWidthOfLake(4000);
  write(textNode('text', 'Am See'));
  expect(scaleOfPhoto()).toBeGreaterThan(scale);
});

function setWidthOfLake(width: number): void {
  const photo = newPhotoResource('lake', { exif: { width: PX(width), height: PX(3000) } });
  TestBed.inject(ProjectPhotosStore).upsert([photoResourceMapper.toBackend(photo)]);
}

function scaleOfPhoto(): number {
  const node = nodes().get('photo');
  return node && isPhotoNode(node) ? node.custom.projectPageResource.imageTransform.scaleX : NaN;
}
