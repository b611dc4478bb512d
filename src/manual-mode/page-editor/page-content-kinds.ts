/** What lies on a page, one beside the other. */
export const PLACED_KINDS = ['photo-resource', 'rich-text-resource', 'clipart-resource'];

/** Stay where they are, but customers align things with them. */
export const GRID_KINDS = ['calendarium-resource', 'calendarium-v2'];

export const SELECTED_KINDS = [
  ...PLACED_KINDS,
  'spine-text',
  'background-color-resource',
  'background-image-resource',
];
