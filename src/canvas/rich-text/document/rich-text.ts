/** All that a stored rich text can be asked and changed with, for an import on demand. */
export * from './rich-text-normalizers';
export * from './rich-text-schema';
export * from './rich-text-tree';
