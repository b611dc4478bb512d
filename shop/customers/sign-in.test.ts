import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { TestShop } from '../testing/test-shop.ts';
import { sampleCustomers } from './customers.ts';

const appAddress = 'http://localhost:4440/_device/return';
const projects = '/api/secure/project';

let shop: TestShop;
before(async () => void (shop = await TestShop.open()));
after(() => shop.close());

const signIn = (url: string, password = sampleCustomers[0]?.password ?? '', headers = {}) => {
  const email = sampleCustomers[0]?.email.toUpperCase() ?? '';
  return shop.ask({
    method: 'POST',
    url: '/login',
    payload: new URLSearchParams({ url, password, email }).toString(),
    headers: { 'content-type': 'application/x-www-form-urlencoded', ...headers },
  });
};

async function sessionFor(url: string): Promise<string> {
  const { headers } = await signIn(url);
  return new URL(headers.location ?? '').searchParams.get('sid') ?? '';
}

test('signing in leads back to the application with a session that works', async () => {
  for (const address of ['designer-mobile-client://', appAddress]) {
    const { statusCode, headers } = await signIn(address);
    const location = new URL(headers.location ?? '');
    assert.equal(statusCode, 303);
    assert.ok(headers.location?.startsWith(address));
    assert.ok(location.searchParams.get('sname'));
    const session = location.searchParams.get('sid') ?? '';
    const user = await shop.ask({ url: '/api/public/currentUser', session });
    assert.equal(user.json<{ firstName: string }>().firstName, sampleCustomers[0]?.firstName);
  }
});

const strangeAddresses = [
  'https://evil.example/_device/return',
  'http://localhost:4440/elsewhere',
  'http://localhost:4440@evil.example/_device/return',
  'http://localhost.evil.example:4440/_device/return',
  'javascript:alert(1)',
  '//evil.example/_device/return',
];

test('a session never travels to another address', async () => {
  for (const address of strangeAddresses) {
    const [form, answer] = await Promise.all([
      shop.ask({ url: `/login?url=${encodeURIComponent(address)}` }),
      signIn(address),
    ]);
    assert.deepEqual([form.statusCode, answer.statusCode], [400, 400], address);
    const signedOut = await shop.ask({ url: `/logout?url=${encodeURIComponent(address)}` });
    assert.equal(signedOut.headers.location, undefined, address);
  }
});

test('a wrong password signs nobody in', async () => {
  const { statusCode, headers } = await signIn(appAddress, 'geraten');
  assert.deepEqual([statusCode, headers.location], [403, undefined]);
});

test('signing out ends the session and the pages that were opened with it', async () => {
  const session = await sessionFor(appAddress);
  const redirect = await shop.ask({ url: '/api/public/redirect/profile?embed=true', session });
  const { url, token } = redirect.json<{ url: string; token: string }>();
  const profile = () => shop.ask({ url: `${new URL(url).pathname}?access_token=${token}` });
  const greeting = `Hallo ${sampleCustomers[0]?.firstName}`;
  assert.ok((await profile()).payload.includes(greeting));

  assert.equal((await shop.ask({ url: '/auth/logout?noRedirect=1', session })).statusCode, 200);
  assert.equal((await shop.ask({ url: projects, session })).statusCode, 401);
  assert.ok(!(await profile()).payload.includes(greeting));
});

test('who signs in on a page of the shop signs out there', async () => {
  const { headers } = await signIn('');
  const page = await shop.ask({ url: headers.location ?? '' });
  const signOut = /href="(\/logout[^"]*)"/.exec(page.payload)?.[1] ?? '';
  await shop.ask({ url: signOut.replaceAll('&amp;', '&') });
  const afterwards = await shop.ask({ url: headers.location ?? '' });
  assert.ok(!afterwards.payload.includes(`Hallo ${sampleCustomers[0]?.firstName}`));
});

test('only the secured addresses ask to sign in', async () => {
  const open = ['/api/public/currentUser', '/api/public/versionCheck', '/nowhere', '/checkout'];
  const closed = [
    projects,
    `${projects}/some-id`,
    '/api/secure/permissions',
    '/api/secure/nowhere',
  ];
  for (const url of open) assert.notEqual((await shop.ask({ url })).statusCode, 401, url);
  for (const url of closed) assert.equal((await shop.ask({ url })).statusCode, 401, url);
  assert.equal((await shop.ask({ url: '/api/public/currentUser' })).payload, 'null');
});

test('a session counts only where it was opened', async () => {
  const session = shop.signIn(0, 'AT');
  assert.equal((await shop.ask({ url: projects, session, tenant: 'DE' })).statusCode, 401);
});

test('designers have their permission', async () => {
  const permissions = async (number: number) =>
    (await shop.ask({ url: '/api/secure/permissions', session: shop.signIn(number) })).json();
  assert.deepEqual([await permissions(0), await permissions(1)], [[], ['GodMode']]);
});

test('an application may ask from another origin', async () => {
  const urls = [
    projects,
    '/api/public/versionCheck',
    '/auth/logout',
    '/photos/some/480',
    '/tenants.json',
    '/uploads/some-id',
  ];
  for (const url of urls) {
    const { statusCode, headers } = await shop.ask({ method: 'OPTIONS', url });
    assert.equal(statusCode, 204);
    assert.equal(headers['access-control-allow-origin'], '*');
    assert.match(String(headers['access-control-allow-headers']), /X-Authentication/);
  }
  const headers = { origin: 'http://localhost:4440' };
  assert.equal((await shop.ask({ url: '/auth/logout?noRedirect=1', headers })).statusCode, 200);
});

test('another site can neither read the pages nor send their forms', async () => {
  for (const url of ['/', '/login', '/checkout', '/pages/agb']) {
    const { headers } = await shop.ask({ url });
    assert.equal(headers['access-control-allow-origin'], undefined, url);
  }
  const statusFrom = async (origin: string) =>
    (await signIn(appAddress, undefined, { host: 'localhost:4441', origin })).statusCode;
  assert.equal(await statusFrom('http://localhost:4441'), 303);
  assert.equal(await statusFrom('http://localhost:8080'), 403);
  assert.equal(await statusFrom('null'), 403);
});

test('a page whose own name was pointed to this machine sees nothing', async () => {
  const statusAs = async (host: string) =>
    (await signIn(appAddress, undefined, { host, origin: `http://${host}` })).statusCode;
  assert.equal(await statusAs('evil.example:4441'), 403);
  assert.equal(await statusAs('localhost.evil.example:4441'), 403);
  for (const host of ['localhost:4441', '192.168.1.20:4441', '[::1]:4441']) {
    assert.equal(await statusAs(host), 303, host);
  }
  const read = await shop.ask({ url: '/login', headers: { host: 'evil.example:4441' } });
  assert.equal(read.statusCode, 403);
});

test('a form is never larger than what people fill in', async () => {
  assert.equal((await signIn(appAddress, 'a'.repeat(70_000))).statusCode, 413);
});
