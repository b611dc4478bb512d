import type { Text } from '../texts/text.ts';
import type { AttributeValue } from './model.ts';

export function attributes(
  values: Readonly<Record<string, string | number | Text>>,
): readonly AttributeValue[] {
  return Object.entries(values).map(([key, value]) => ({
    key,
    value: typeof value === 'number' ? String(value) : value,
  }));
}

/** Labels of the attributes that the product page lists. */
export const attributeLabels: readonly { readonly key: string; readonly name: Text }[] = [
  { key: 'displayFormat', name: { de: 'Format', cs: 'Formát', sk: 'Formát' } },
  { key: 'displayPages', name: { de: 'Seiten', cs: 'Počet stran', sk: 'Počet strán' } },
  { key: 'displayPaper', name: { de: 'Papier', cs: 'Papír', sk: 'Papier' } },
  { key: 'displayBinding', name: { de: 'Bindung', cs: 'Vazba', sk: 'Väzba' } },
  {
    key: 'displayDelivery',
    name: { de: 'Bei dir in', cs: 'Doručení za', sk: 'Doručenie za' },
  },
];

export const deliveryDays = (from: number, to: number): Text => ({
  de: `${from} bis ${to} Werktagen`,
  cs: `${from} až ${to} ${to < 5 ? 'pracovní dny' : 'pracovních dnů'}`,
  sk: `${from} až ${to} ${to < 5 ? 'pracovné dni' : 'pracovných dní'}`,
});
