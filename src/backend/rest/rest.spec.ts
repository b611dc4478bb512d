import { provideHttpClient } from '@angular/common/http';
import {
  HttpTestingController,
  provideHttpClientTesting,
  type TestRequest,
} from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { basePath } from '@/core/base-path';
import { isConnectionFailure } from '../http/backend-failure';
import { isJsonMime } from './configuration';
import { OnDemandResourcesService } from './on-demand-resources-service';
import { ProjectService } from './project-service';
import { RedirectService } from './redirect-service';
import { VersionedResourcesService } from './versioned-resources-service';

const shop = 'https://shop.example';

function setUp() {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: basePath, useValue: shop },
    ],
  });
}

function requestOf(call: () => Promise<unknown>): TestRequest {
  void call();
  return TestBed.inject(HttpTestingController).expectOne(() => true);
}

describe('requests to the shop', () => {
  beforeEach(setUp);

  it.each<[string, (service: ProjectService) => Promise<unknown>, string]>([
    ['ids in the path', (s) => s.getProject('a/b+c'), '/a%2Fb%2Bc'],
    [
      'texts in the query',
      (s) => s.renameCloudProject('1', 'Opa + Oma & ich'),
      '/1/name?projectName=Opa%20%2B%20Oma%20%26%20ich',
    ],
    [
      'the byte count',
      (s) => s.getProjectPreviewUploadUrl(7, '1'),
      '/1/uploadPreview?content-length=7',
    ],
    [
      'the order of the query',
      (s) => s.confirmProjectResourceUploaded(90, 1, 'photo', 0),
      '/resources/photo/confirmUpload?downscaleRetries=0&quality=90&resolution=1',
    ],
  ])('keep %s exact', (_, call, address) => {
    const { request } = requestOf(() => call(TestBed.inject(ProjectService)));
    expect(request.urlWithParams).toBe(`${shop}/api/secure/project${address}`);
  });

  it('send a flag that is off, but none that is left open', () => {
    const projects = TestBed.inject(ProjectService);
    const project = {} as Parameters<ProjectService['updateCloudProject']>[0];
    const address = (force?: boolean) =>
      requestOf(() => projects.updateCloudProject(project, '1', force)).request.urlWithParams;

    expect(address()).toMatch(/updateCloudProject$/);
    expect(address(false)).toMatch(/updateCloudProject\?force=false$/);
  });

  it('ask for JSON only where they read it', () => {
    const projects = TestBed.inject(ProjectService);
    const read = requestOf(() => projects.getProject('1')).request;
    const removal = requestOf(() => projects.deleteProject('1')).request;

    expect(read.headers.get('Accept')).toBe('application/json');
    expect(removal.headers.has('Accept')).toBe(false);
  });

  it('give the client version only when they are told one', () => {
    const resources = TestBed.inject(VersionedResourcesService);
    const versionOf = (call: () => Promise<unknown>) =>
      requestOf(call).request.headers.get('X-Client-Version');

    expect(versionOf(() => resources.getAllLatestResourceVersionInfo())).toBeNull();
    expect(versionOf(() => resources.getLatestResource('fonts', '2.14.0'))).toBe('2.14.0');
  });

  it('tell the shop when cookies were refused', () => {
    const { request } = requestOf(() => TestBed.inject(RedirectService).logout(false, true));
    expect(request.urlWithParams).toBe(
      `${shop}/api/public/redirect/logout?cookieConsent=false&embed=true`,
    );
  });

  it('take no list of resources that is not whole, since the rest would be deleted', async () => {
    const answer = TestBed.inject(VersionedResourcesService).getAllLatestResourceVersionInfo();
    const leaf = { resourceId: 'prices', version: '1', mimeType: 'a/b', checksum: 'c' };
    TestBed.inject(HttpTestingController)
      .expectOne(() => true)
      .flush({ ...leaf, children: [leaf] });
    await expect(answer).rejects.toThrow('children');
    await expect(answer).rejects.toSatisfy(isConnectionFailure);
  });

  it('fail before they are sent when a parameter is missing', () => {
    const resources = TestBed.inject(OnDemandResourcesService);
    expect(() => resources.getAllLatestResourceVersionInfo(undefined as unknown as string)).toThrow(
      'Required parameter xClientVersion was null or undefined when calling getAllLatestResourceVersionInfo.',
    );
    TestBed.inject(HttpTestingController).expectNone(() => true);
  });
});

it.each([
  ['application/json', true],
  ['Application/JSON; charset=utf-8', true],
  ['application/json-patch+json', true],
  ['application/problem+json ;v=1', true],
  ['application/jsonp', false],
  ['text/plain', false],
  ['a b/c+json', false],
])('%s is JSON: %s', (mimeType, isJson) => {
  expect(isJsonMime(mimeType)).toBe(isJson);
});
