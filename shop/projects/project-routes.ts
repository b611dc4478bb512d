import type { FastifyInstance } from 'fastify';
import * as v from 'valibot';
import { addToCart } from '../cart/cart.ts';
import { ShopError } from '../server/errors.ts';
import type { TenantShop } from '../shop.ts';
import { findPhoto, missingResources } from './missing-resources.ts';
import { projectModel, type ProjectModel } from './project-model.ts';
import { Projects } from './projects.ts';
import { maxUrlAge } from './file-addresses.ts';

const jpgQuality = 90;
const scaledEdges = [480, 1280, 2880];

const projectPath = v.object({ projectId: v.string() });
const flag = v.optional(v.picklist(['true', 'false']), 'false');
const positive = v.pipe(v.string(), v.transform(Number), v.integer(), v.minValue(1));

/** Everything below `/api/secure/project` but the uploads. */
export function projectRoutes(server: FastifyInstance, tenant: TenantShop): void {
  cloudRoutes(server, tenant);
  cartRoutes(server, tenant);

  server.get('/downloadSettings', () => ({ maxImageCacheAge: maxUrlAge, maxUrlAge }));
  server.get('/uploadSettings', () => ({ jpgQuality }));

  server.post('/:projectId/resources/scaled/downloadUrls/all', (request) => {
    const { projectId } = v.parse(projectPath, request.params);
    new Projects(tenant, request.customer).require(projectId);
    const ids = v.parse(v.array(v.string()), request.body);
    return ids.flatMap((id) => {
      const photo = findPhoto(tenant.shop.database, request.customer, id);
      return photo ? scaledAddresses(tenant, id, photo) : [];
    });
  });
}

function cloudRoutes(server: FastifyInstance, tenant: TenantShop): void {
  server.get('/', (request) => new Projects(tenant, request.customer).list());

  server.post('/createEmptyCloudProject', (request) => ({
    projectId: new Projects(tenant, request.customer).createEmpty(),
  }));

  server.get('/:projectId', (request, reply) => {
    const { projectId } = v.parse(projectPath, request.params);
    reply.type('application/json');
    return new Projects(tenant, request.customer).model(projectId);
  });

  server.put('/:projectId/updateCloudProject', (request, reply) => {
    const { projectId } = v.parse(projectPath, request.params);
    const { force } = v.parse(v.object({ force: flag }), request.query);
    const model = v.parse(projectModel, request.body);
    reply.type('application/json');
    return new Projects(tenant, request.customer).save(projectId, model, force === 'true');
  });

  server.put('/:projectId/name', (request) => {
    const { projectId } = v.parse(projectPath, request.params);
    const { projectName } = v.parse(v.object({ projectName: v.string() }), request.query);
    return new Projects(tenant, request.customer).rename(projectId, projectName);
  });

  server.post('/:projectId/duplicate', (request) => {
    const { projectId } = v.parse(projectPath, request.params);
    return new Projects(tenant, request.customer).duplicate(projectId);
  });

  server.delete('/:projectId', (request, reply) => {
    const { projectId } = v.parse(projectPath, request.params);
    new Projects(tenant, request.customer).remove(projectId);
    return reply.code(204).send();
  });

  server.put('/:projectId/extendExpiration', (request, reply) => {
    const { projectId } = v.parse(projectPath, request.params);
    new Projects(tenant, request.customer).extendExpiration(projectId);
    return reply.code(204).send();
  });

  server.post('/:projectId/resources/createMissing', (request) => {
    const { projectId } = v.parse(projectPath, request.params);
    new Projects(tenant, request.customer).require(projectId, 'cloud');
    const model = v.parse(projectModel, request.body);
    requireKnownProducts(tenant, model);
    return missingResources(tenant, request.customer, { id: projectId, model, place: 'cloud' });
  });
}

function cartRoutes(server: FastifyInstance, tenant: TenantShop): void {
  server.post('/createShoppingCartProject', (request, reply) => {
    const model = v.parse(projectModel, request.body);
    requireKnownProducts(tenant, model);
    requireAvailableProducts(tenant, model);
    reply.type('application/json');
    return new Projects(tenant, request.customer).createForCart(model);
  });

  server.get('/:projectId/resources/missing', (request) => {
    const { projectId } = v.parse(projectPath, request.params);
    const projects = new Projects(tenant, request.customer);
    const { place } = projects.require(projectId);
    const model = v.parse(projectModel, JSON.parse(projects.modelOf(projectId)));
    return missingResources(tenant, request.customer, { id: projectId, model, place });
  });

  server.post('/:projectId/addToCart', (request, reply) => {
    const { projectId } = v.parse(projectPath, request.params);
    const { quantity } = v.parse(v.object({ quantity: positive }), request.query);
    new Projects(tenant, request.customer).require(projectId, 'cart');
    const { cartError } = tenant.shop.switches;
    if (cartError) throw new ShopError(400, cartError, 'Switched on by the control page.');
    addToCart(tenant.shop.database, projectId, quantity);
    return reply.code(204).send();
  });
}

const productKeysOf = (model: ProjectModel) =>
  new Set([model.productKey, ...(model.photos ?? []).map((photo) => photo.productKey)]);

function requireKnownProducts({ catalogue }: TenantShop, model: ProjectModel): void {
  const unknown = [...productKeysOf(model)].find((key) => !catalogue.product(key));
  if (unknown !== undefined) throw new ShopError(400, 'product.notFound', `No product ${unknown}.`);
}

function requireAvailableProducts({ catalogue }: TenantShop, model: ProjectModel): void {
  const inactive = [...productKeysOf(model)].find(
    (key) => catalogue.product(key)?.status === 'Inactive',
  );
  if (inactive) throw new ShopError(400, 'product.notAvailable', `${inactive} is not available.`);
}

/** One row for each stored resolution, none larger than the photo and all in its proportions. */
function scaledAddresses(
  { addresses }: TenantShop,
  resourceId: string,
  { file, width, height }: { file: string; width: number; height: number },
) {
  const longEdge = Math.max(width, height);
  const edges = new Set(scaledEdges.map((edge) => Math.min(edge, longEdge)));
  return [...edges].map((edge) => ({
    resourceId,
    url: addresses.scaled(file, edge),
    imageWidth: Math.round((width * edge) / longEdge),
    imageHeight: Math.round((height * edge) / longEdge),
  }));
}
