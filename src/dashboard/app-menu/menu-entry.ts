/** What menus and information screens list. */
export interface MenuEntry {
  /** A translation key. */
  readonly label: string;
  readonly icon?: string;
  readonly select: () => unknown;
  /** Leads on to a menu beside this one. */
  readonly opensMenu?: boolean;
}
