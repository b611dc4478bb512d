import { designerRouteOf } from './designer-routes';

it.each([
  ['MANUAL', 'book', 'manual-mode'],
  ['AUTOMATIC', 'book', 'photobook'],
  ['AUTOMATIC', 'photos', 'single-photos'],
] as const)('designs an %s project of type "%s" in "%s"', (designerMode, type, route) => {
  expect(designerRouteOf({ designerMode, type })).toEqual([route]);
});

it('has no automatic screen for a page-based project', () => {
  expect(() => designerRouteOf({ designerMode: 'AUTOMATIC', type: 'page-based' })).toThrow(
    'Page-based Project not yet supported in Automatic Mode',
  );
  expect(() => designerRouteOf({ designerMode: 'AUTOMATIC' })).toThrow("Expected 'val'");
});
