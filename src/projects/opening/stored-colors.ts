import { isPlainObject } from 'es-toolkit';

const COLOR_FIELD = /colors?$/i;
const BACKGROUND = '#FFFFFF';
const FOREGROUND = '#000000';

/**
 * Colors of a project go into style sheets, where any other text could load a page or hide one.
 * What holds nothing but colors stays the same object.
 */
export function withValidColors<Value>(value: Value, field = ''): Value {
  if (typeof value === 'string') return toValidText(value, field) as Value;
  if (Array.isArray(value)) {
    const members = value.map((member: unknown) => withValidColors(member, field));
    return members.every((member, index) => member === value[index]) ? value : (members as Value);
  }
  if (!isPlainObject(value)) return value;
  const changed = Object.entries(value).flatMap(([name, member]: [string, unknown]) => {
    const valid = withValidColors(member, name);
    return valid === member ? [] : [[name, valid] as const];
  });
  return changed.length === 0 ? value : { ...value, ...Object.fromEntries(changed) };
}

function toValidText(text: string, field: string): string {
  if (!COLOR_FIELD.test(field) || text === '' || CSS.supports('color', text)) return text;
  return /background/i.test(field) ? BACKGROUND : FOREGROUND;
}
