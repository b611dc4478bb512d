import { TestBed } from '@angular/core/testing';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { PageLabelGeneratorService } from '../document/page-label-generator-service';
import { at, newDocument, photoNode, textNode } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { WarningPlaces } from './warning-places';

const warningOf = (placeableResourceId: string): ProjectWarning => ({
  type: WarningKind.PlacedResource,
  warning: WarningType.RESOLUTION_TOO_LOW,
  placeableResourceId,
});

it('says where equal warnings are found', () => {
  const left = photoNode('left', 'lake', { position: at(100, 100) });
  const right = photoNode('right', 'boat', { position: at(300, 100) });
  const text = textNode('text', 'See', { position: at(300, 100) });
  openDocument(newDocument(book, [[], [left, right, text]]));
  vi.spyOn(TestBed.inject(PageLabelGeneratorService), 'getPageNames').mockReturnValue([
    { content: 'Seite 2', placement: 'left' },
    { content: 'Seite 3', placement: 'right' },
  ]);
  const { placeOf } = TestBed.inject(WarningPlaces);
  expect(['left', 'right', 'text', 'gone'].map((id) => placeOf(warningOf(id)))).toEqual([
    'Seite 2, lake.jpg',
    'Seite 3, boat.jpg',
    'Seite 3',
    '',
  ]);
});
