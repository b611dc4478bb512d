interface WithConversionKey {
  /** Absent in files that were exported without one. */
  readonly conversionKey?: string;
}

/** Whether two things of different products stand for each other. Without a key, nothing does. */
export function haveSameConversionKey(a: WithConversionKey, b: WithConversionKey): boolean {
  return Boolean(a.conversionKey) && a.conversionKey === b.conversionKey;
}
