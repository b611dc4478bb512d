/** Learns that the customer sees the shop's cart; bound by the area of projects. It never fails. */
export abstract class CartVisits {
  abstract cartIsShown(): Promise<void>;
}
