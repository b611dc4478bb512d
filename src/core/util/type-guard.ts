/**
 * For records that name their kind in `type`: makes the function that makes the tests. The kinds
 * come first, so that a record of another family is a mistake that the compiler finds.
 */
export function guardsFor<Kind extends string>() {
  return <Type extends Kind>(...types: readonly Type[]) =>
    <Typed extends { readonly type: Kind }>(
      record: Typed,
    ): record is Typed & { readonly type: Type } =>
      types.some((type) => type === record.type);
}
