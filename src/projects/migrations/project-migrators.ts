export * from './exif-rotation-step';
export * from './field-steps';
export * from './page-background-steps';
export * from './rich-text-steps';
export * from './version-7-steps';
