import { TestBed } from '@angular/core/testing';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { PageLabelGeneratorService } from '../../document/page-label-generator-service';
import { at, newDocument, newNode, photoNode } from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeImageLocationLabelsQuery } from './image-location-labels-query';

const behind = (id: string, photo: string, position: PageOrHalf) =>
  newNode(id, { ...photoNode(id, photo).custom, position }, { position: at(300, 100) });

const label = (content: string, placement: string) => ({ content, placement });
const listed = (labels: ReadonlyMap<string, ReadonlySet<string>>) =>
  Object.fromEntries([...labels].map(([id, names]) => [id, [...names].join()]));

it('names the halves on which photos lie, and both for what lies behind a whole spread', () => {
  const spread = [
    photoNode('a', 'lake', { position: at(100, 100) }),
    photoNode('b', 'boat', { position: at(300, 100) }),
    photoNode('frame', undefined, { position: at(100, 100) }),
  ];
  const nextSpread = [
    photoNode('c', 'lake', { position: at(300, 100) }),
    behind('d', 'hill', 'Full'),
    behind('e', 'boat', 'Right'),
  ];
  const getPageNames = (_product: unknown, _metadata: unknown, page: unknown) => {
    const isFirst = page === document.nodes.get('page-1')?.custom;
    return isFirst
      ? [label('1', 'left'), label('2', 'right')]
      : [label('3', 'left'), label('4', 'right')];
  };
  const document = newDocument(book, [[], spread, nextSpread]);
  openDocument(document, [{ provide: PageLabelGeneratorService, useValue: { getPageNames } }]);
  const { photoLabels, photoBackgroundLabels } = TestBed.inject(
    ManualModeImageLocationLabelsQuery,
  ).imageLocations();
  expect(listed(photoLabels)).toEqual({ lake: '1,4', boat: '2' });
  expect(listed(photoBackgroundLabels)).toEqual({ hill: '3,4', boat: '4' });
});
