/** Times are milliseconds since 1970, flags 0 or 1. Wide columns stand last: lists never read them. */
export const schema = `
create table if not exists facts (name text primary key, value text not null) without rowid;

create table if not exists switches (name text primary key, value text not null) without rowid;

create table if not exists customers (
  id text primary key,
  email text not null unique collate nocase,
  first_name text not null,
  last_name text not null,
  god_mode integer not null,
  password text not null
) without rowid;

create table if not exists sessions (
  token_hash text primary key,
  tenant text not null,
  customer_id text not null references customers on delete cascade,
  purpose text not null check (purpose in ('app', 'page')),
  opened_by text references sessions on delete cascade,
  expires_at integer not null
) without rowid;
create index if not exists sessions_by_opener on sessions (opened_by);

create table if not exists projects (
  id text primary key,
  tenant text not null,
  customer_id text not null references customers on delete cascade,
  place text not null check (place in ('cloud', 'cart')),
  name text not null,
  product_key text not null,
  designer_mode text not null,
  content_version integer not null,
  last_modified integer not null,
  expires_at integer not null,
  preview_file text,
  model text not null
);
create index if not exists projects_by_customer
  on projects (customer_id, tenant, place, last_modified);

create table if not exists missing_resources (
  project_id text not null references projects on delete cascade,
  resource_id text not null,
  fingerprint text not null,
  primary key (project_id, resource_id)
) without rowid;

create table if not exists photos (
  customer_id text not null references customers on delete cascade,
  base_id text not null,
  fingerprint text not null,
  width integer not null,
  height integer not null,
  file text not null,
  primary key (customer_id, base_id, fingerprint)
) without rowid;

create table if not exists uploads (
  id text primary key,
  customer_id text not null references customers on delete cascade,
  project_id text not null references projects on delete cascade,
  resource_id text not null,
  fingerprint text not null,
  is_preview integer not null,
  size integer not null,
  received integer not null,
  expires_at integer not null,
  confirmed integer not null default 0
) without rowid;
create index if not exists uploads_by_resource on uploads (customer_id, resource_id);

create table if not exists cart_lines (
  project_id text primary key references projects on delete cascade,
  quantity integer not null,
  added_at integer not null
) without rowid;

create table if not exists ordered_copies (
  project_id text primary key references projects on delete cascade
) without rowid;

create table if not exists orders (
  number integer primary key autoincrement,
  tenant text not null,
  customer_id text not null references customers on delete cascade,
  ordered_at integer not null,
  total real not null,
  lines text not null,
  seal text
);
create index if not exists orders_by_customer on orders (customer_id, tenant, ordered_at);

create table if not exists blobs (
  checksum text primary key,
  size integer not null,
  bytes blob not null
);

create table if not exists resources (
  tenant text not null,
  id text not null,
  package text,
  mime_type text not null,
  seeded_checksum text not null,
  checksum text not null,
  edition integer not null,
  primary key (tenant, id)
) without rowid;

create table if not exists packages (
  key text primary key,
  size integer not null,
  bytes blob not null
);

create table if not exists bundles (
  id text primary key,
  type text not null,
  status text not null,
  categories text not null,
  mandatory integer not null,
  asset_file_name text not null,
  product_key_globs text not null,
  file_ids text not null,
  imported integer not null,
  tenants text
) without rowid;

create table if not exists bundle_files (
  id text primary key,
  type text not null,
  mime_type text not null,
  checksum text not null,
  version integer not null
) without rowid;

create table if not exists categories (name text primary key, sort_index integer) without rowid;

create table if not exists pages (
  locale text not null,
  slug text not null,
  title text not null,
  sections text not null,
  primary key (locale, slug)
) without rowid;
`;

/** What brings the tables of a shop that was made earlier to the ones above, oldest step first. */
export const migrations: readonly string[] = [
  `create table photos_by_content (
    customer_id text not null references customers on delete cascade,
    base_id text not null,
    fingerprint text not null,
    width integer not null,
    height integer not null,
    file text not null,
    primary key (customer_id, base_id, fingerprint)
  ) without rowid;
  insert into photos_by_content select * from photos;
  drop table photos;
  alter table photos_by_content rename to photos;`,
  'alter table bundles add column tenants text;',
  'alter table uploads add column confirmed integer not null default 0;',
  'alter table orders add column seal text;',
];
