/** Finds out whether the shop answers; the area that talks to it binds this. */
export abstract class ShopCheck {
  abstract readonly address: string;
  abstract isShopThere(): Promise<boolean>;
}
