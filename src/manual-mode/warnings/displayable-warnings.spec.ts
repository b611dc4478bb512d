import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { newDocument, photoNode } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { displayableWarnings } from './displayable-warnings';

const missing = (resourceId: string): ProjectWarning => ({
  type: WarningKind.Resource,
  warning: WarningType.IMAGE_NOT_FOUND,
  resourceId,
});
const empty = (pageIndex: number): ProjectWarning => ({
  type: WarningKind.Page,
  warning: WarningType.EMPTY_PAGE,
  pageIndex,
});

it('tells of a photo at each place where it lies, in the order of the pages', () => {
  const { nodes, app } = newDocument(book, [
    [photoNode('on-cover', 'lake')],
    [photoNode('other', 'boat')],
    [photoNode('on-page', 'lake')],
  ]);
  const found = [empty(2), missing('lake'), missing('hill'), empty(1)];
  const shown = displayableWarnings(found, { nodes, app });
  expect(
    shown.map((each) => ('pageIndex' in each ? each.pageIndex : Object.values(each).at(-1))),
  ).toEqual(['on-cover', 1, 2, 'on-page']);
});
