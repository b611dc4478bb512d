/** A feature's part of the device sheet. Both are asked anew whenever the sheet opens. */
export interface SheetSection {
  readonly id: string;
  readonly title: () => string;
  readonly content: () => HTMLElement;
}
