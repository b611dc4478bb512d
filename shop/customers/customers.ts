import { randomUUID } from 'node:crypto';
import type { Database } from '../storage/database.ts';
import { hashPassword, isPassword } from './passwords.ts';

export interface Customer {
  readonly id: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly isDesigner: boolean;
}

export interface SampleCustomer {
  readonly firstName: string;
  readonly lastName: string;
  readonly email: string;
  readonly password: string;
  readonly isDesigner: boolean;
}

/** This shop is for development: its sign-in page names these accounts. */
export const sampleCustomers: readonly SampleCustomer[] = [
  {
    firstName: 'Mara',
    lastName: 'Lindner',
    email: 'mara@lumavo.example',
    password: 'sommerfotos',
    isDesigner: false,
  },
  {
    firstName: 'Jonas',
    lastName: 'Weiss',
    email: 'jonas@lumavo.example',
    password: 'seitenlayout',
    isDesigner: true,
  },
];

interface CustomerRow {
  readonly id: string;
  readonly first_name: string;
  readonly last_name: string;
  readonly god_mode: number;
}

export const customerFrom = (row: CustomerRow): Customer => ({
  id: row.id,
  firstName: row.first_name,
  lastName: row.last_name,
  isDesigner: row.god_mode === 1,
});

export async function addSampleCustomers(database: Database): Promise<void> {
  if (database.get`select id from customers limit 1`) return;
  for (const customer of sampleCustomers) {
    const { email, firstName, lastName, isDesigner } = customer;
    const password = await hashPassword(customer.password);
    database.run`
      insert or ignore into customers values
        (${randomUUID()}, ${email}, ${firstName}, ${lastName}, ${Number(isDesigner)}, ${password})`;
  }
}

export function customerWithEmail(database: Database, email: string): Customer | undefined {
  const row = database.get<CustomerRow>`select * from customers where email = ${email}`;
  return row && customerFrom(row);
}

const unknownCustomer = `${'A'.repeat(22)}==:${'A'.repeat(43)}=`;

/** Takes equally long for an unknown address, so that the time does not tell who is a customer. */
export async function customerWithPassword(
  database: Database,
  email: string,
  password: string,
): Promise<Customer | undefined> {
  const row = database.get<CustomerRow & { password: string }>`
    select * from customers where email = ${email.trim()}`;
  const isRight = await isPassword(password, row?.password ?? unknownCustomer);
  return row && isRight ? customerFrom(row) : undefined;
}

export function setDesigner(database: Database, customer: Customer, isDesigner: boolean): void {
  database.run`update customers set god_mode = ${Number(isDesigner)} where id = ${customer.id}`;
}
