/** How a product is designed; the value is also part of translation keys. */
export enum ProductEditMode {
  AUTOMATIC = 'AUTOMATIC',
  MANUAL = 'MANUAL',
  TEMPLATE = 'TEMPLATE',
}
