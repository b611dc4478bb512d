/** One text in every language of the shop; `at` only where Austrian German differs. */
export interface Text {
  readonly de: string;
  readonly cs: string;
  readonly sk: string;
  readonly at?: string;
}

export type Texts = Readonly<Record<string, Text>>;
