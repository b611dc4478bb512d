export enum DetailNavbarMode {
  SIDEBAR = 'sidebar',
  BACK_BUTTON = 'back-button',
}

export enum NavbarMode {
  NO_ACTION = 'no-action',
  MENU = 'menu',
  CANCEL_CONFIRM = 'cancel-confirm',
  CANCEL = 'cancel',
  IMAGE_SELECTION = 'image-selection',
  PRINT_PREVIEW = 'print-preview',
  HIDDEN = 'hidden',
  BACK_BUTTON = 'back-button',
}

export enum NavbarActionType {
  DEVICE_BACK = 'device_back',
  BACK = 'back',
  CANCEL = 'cancel',
  CONFIRM = 'confirm',
  DETAIL_VIEW = 'detail-view',
  SELECT = 'select',
  DESELECT = 'deselect',
}
