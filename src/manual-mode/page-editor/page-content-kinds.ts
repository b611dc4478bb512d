/** What lies on a page, one beside the other. */
export const PLACED_KINDS = ['photo-resource', 'rich-text-resource', 'clipart-resource'];

export const SELECTED_KINDS = [
  ...PLACED_KINDS,
  'spine-text',
  'background-color-resource',
  'background-image-resource',
];
