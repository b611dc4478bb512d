export interface SelectableAttributeDisplayOptions {
  readonly showHeader?: boolean;
  readonly showDelimiter?: boolean;
  readonly alignment?: 'left' | 'center';
  /** Else the row scrolls sideways. */
  readonly wrapValues?: boolean;
  /** Says why instead of choosing a value whose product cannot be ordered for a while. */
  readonly makeInactiveUnselectable?: boolean;
  readonly displayInactiveInfoText?: boolean;
}
