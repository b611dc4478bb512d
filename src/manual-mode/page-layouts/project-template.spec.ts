import { isPhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { withProjectTemplate } from '../templates/apply-project-template-action';
import { at, bookDocument } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { bookLayoutData, frameSlot, newPageLayout, textSlot } from '../testing/page-layouts';
import { PageTemplateStrategy, type ProjectTemplate } from './project-template';

const page = (id: string, layoutId = 'page') => ({
  template: newPageLayout(
    [frameSlot(`${id}-photo`, at(100, 100)), textSlot(`${id}-text`, at(300, 100), `<p>${id}</p>`)],
    { id, contentLayoutIds: [layoutId] },
  ),
  previewFileId: '',
});

const template: ProjectTemplate = {
  pageTemplates: [page('a'), page('b'), page('c'), page('front', 'cover')],
  productKey: book.key,
  conversionKey: '',
  marketingImageFileIds: [],
  initialTemplateStrategyByContentLayoutId: {
    page: ['a', 'unknown', 'b'].map((templateId) => ({ type: 'fixed', templateId })),
  },
  addedPageTemplateStrategyByContentLayoutId: { page: { type: 'random', templateIds: ['c'] } },
};

it('chooses the pages of a template in their order, and then those for more pages', () => {
  const strategy = new PageTemplateStrategy(template);
  const next = (id: string) => strategy.nextPageTemplateFor(id)?.template.id;
  const chosen = ['page', 'cover', 'page', 'page', 'page', 'cover', 'poster'].map(next);
  expect(chosen).toEqual(['a', 'front', 'c', 'b', 'c', 'front', undefined]);
});

it('gives a book the design of a template, with a spread for each of its pages', () => {
  const context = {
    layouts: bookLayoutData,
    backgroundSizes: new Map(),
  };
  const { nodes, app } = withProjectTemplate(bookDocument, template, context);
  const contents = app.pages.map((id) => pageChildren(nodes, id));
  const texts = contents.map((content) => content.find(isRichTextNode)?.custom.content);
  expect(texts).toEqual(['front', 'a', 'c', 'b', 'c'].map((id) => `<p>${id}</p>`));
  const photos = contents.map((content) => content.filter(isPhotoNode));
  expect(photos.map((each) => each.length)).toEqual([1, 1, 1, 1, 1]);
  expect(photos[1]?.[0]?.custom.projectPageResource.resourceId).toBe('lake');
});
