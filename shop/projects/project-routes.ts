import type { FastifyInstance } from 'fastify';
import * as v from 'valibot';
import { addToCart, largestQuantity } from '../cart/cart.ts';
import { isOrdered } from '../cart/orders.ts';
import { isAvailable, isSold } from '../cart/price-lines.ts';
import type { Customer } from '../customers/customers.ts';
import { ShopError } from '../server/errors.ts';
import type { TenantShop } from '../shop.ts';
import { findPhoto } from './find-photo.ts';
import { hasAllPictures, missingResources } from './missing-resources.ts';
import { maxUrlAge } from './photo-addresses.ts';
import type { StoredPhoto } from './photo-files.ts';
import { projectModel, type ProjectModel } from './project-model.ts';
import { projectIdOf, projectsOf, requireProject } from './project-requests.ts';

const jpgQuality = 90;
const scaledEdges = [480, 1280, 2880];

const uuid = v.pipe(v.string(), v.uuid());
const flag = v.optional(v.picklist(['true', 'false']), 'false');
const copies = v.pipe(
  v.string(),
  v.transform(Number),
  v.integer(),
  v.minValue(1),
  v.maxValue(largestQuantity),
);

/** Everything below `/api/secure/project` but the uploads. */
export function projectRoutes(server: FastifyInstance, tenant: TenantShop): void {
  cloudRoutes(server, tenant);
  cartRoutes(server, tenant);

  server.get('/downloadSettings', () => ({ maxImageCacheAge: maxUrlAge, maxUrlAge }));
  server.get('/uploadSettings', () => ({ jpgQuality }));

  // Photos belong to their customer, also when the project they were uploaded for is gone.
  server.post('/:projectId/resources/scaled/downloadUrls/all', (request) => {
    const ids = v.parse(v.array(v.string()), request.body);
    return ids.flatMap((id) => {
      const photo = findPhoto(tenant.shop.database, request.customer, id);
      return photo ? scaledAddresses(tenant, id, photo) : [];
    });
  });
}

function cloudRoutes(server: FastifyInstance, tenant: TenantShop): void {
  server.get('/', (request) => projectsOf(tenant, request).list());

  server.post('/createEmptyCloudProject', (request) => ({
    projectId: projectsOf(tenant, request).createEmpty(),
  }));

  server.get('/:projectId', (request, reply) => {
    reply.type('application/json');
    return projectsOf(tenant, request).model(projectIdOf(request), 'cloud');
  });

  server.put('/:projectId/updateCloudProject', (request, reply) => {
    const { force } = v.parse(v.object({ force: flag }), request.query);
    const model = v.parse(projectModel, request.body);
    reply.type('application/json');
    return projectsOf(tenant, request).save(projectIdOf(request), model, force === 'true');
  });

  server.put('/:projectId/name', (request) => {
    const { projectName } = v.parse(v.object({ projectName: v.string() }), request.query);
    return projectsOf(tenant, request).rename(projectIdOf(request), projectName);
  });

  server.post('/:projectId/duplicate', (request) => {
    const { requestId } = v.parse(v.object({ requestId: v.optional(uuid) }), request.query);
    return projectsOf(tenant, request).duplicate(projectIdOf(request), requestId);
  });

  server.delete('/:projectId', (request, reply) => {
    projectsOf(tenant, request).remove(projectIdOf(request));
    return reply.code(204).send();
  });

  server.put('/:projectId/extendExpiration', (request, reply) => {
    projectsOf(tenant, request).extendExpiration(projectIdOf(request));
    return reply.code(204).send();
  });

  server.post('/:projectId/resources/createMissing', (request) => {
    const id = requireProject(tenant, request, 'cloud');
    const model = v.parse(projectModel, request.body);
    requireKnownProducts(tenant, model);
    return missingResources(tenant, request.customer, { id, model, place: 'cloud' });
  });
}

function cartRoutes(server: FastifyInstance, tenant: TenantShop): void {
  server.post('/createShoppingCartProject', (request, reply) => {
    const model = v.parse(projectModel, request.body);
    requireKnownProducts(tenant, model);
    requireSold(tenant, model, 'product.notAvailable');
    reply.type('application/json');
    return projectsOf(tenant, request).createForCart(model);
  });

  server.get('/:projectId/resources/missing', (request) => {
    const projects = projectsOf(tenant, request);
    const { id, place } = projects.require(projectIdOf(request));
    const model = v.parse(projectModel, JSON.parse(projects.model(id)));
    return missingResources(tenant, request.customer, { id, model, place });
  });

  server.post('/:projectId/addToCart', (request, reply) => {
    const { quantity } = v.parse(v.object({ quantity: copies }), request.query);
    const id = requireProject(tenant, request, 'cart');
    if (isOrdered(tenant.shop.database, id)) throw new ShopError(409, 'hub.projectOrdered');
    const model = JSON.parse(projectsOf(tenant, request).model(id)) as ProjectModel;
    requireSaleable(tenant, request.customer, model);
    const { cartError } = tenant.shop.switches;
    if (cartError) throw new ShopError(400, cartError, 'Switched on by the control page.');
    addToCart(tenant.shop.database, id, quantity);
    return reply.code(204).send();
  });
}

/** A print names its own product, which counts only if it is ordered. */
function productKeysOf({ type, productKey, photos }: ProjectModel): ReadonlySet<string> {
  if (type !== 'photos') return new Set([productKey]);
  const printed = (photos ?? []).filter(({ isSelected }) => isSelected);
  return new Set(printed.map((print) => print.productKey));
}

function requireKnownProducts({ catalogue }: TenantShop, model: ProjectModel): void {
  const unknown = [...productKeysOf(model)].find((key) => !catalogue.product(key));
  if (unknown !== undefined) throw new ShopError(400, 'product.notFound', `No product ${unknown}.`);
}

/** Where only an add-on has gone, its customer can order without it. */
function requireSold({ catalogue }: TenantShop, model: ProjectModel, refusal: string): void {
  if (isSold(catalogue, model)) return;
  const isSoldWithout = isSold(catalogue, { ...model, selectedAddOns: [] });
  const code = isSoldWithout ? 'addOn.notAvailable' : refusal;
  throw new ShopError(400, code, 'The project is not sold like this.');
}

/** Days may lie between the copy and its way into the cart, and a picture may have got lost. */
function requireSaleable(tenant: TenantShop, customer: Customer, model: ProjectModel): void {
  const { catalogue } = tenant;
  if (!isAvailable(catalogue, model)) throw new ShopError(400, 'hub.productInactive');
  requireSold(tenant, model, 'hub.productInvalid');
  const isComplete = hasAllPictures(tenant, customer, { model, place: 'cart' });
  if (!isComplete) throw new ShopError(409, 'hub.pictureMissing');
}

/** One row for each stored resolution, none larger than the photo and all in its proportions. */
function scaledAddresses(
  { photoAddresses }: TenantShop,
  resourceId: string,
  { file, width, height }: StoredPhoto,
) {
  const longEdge = Math.max(width, height);
  const edges = new Set(scaledEdges.map((edge) => Math.min(edge, longEdge)));
  return [...edges].map((edge) => ({
    resourceId,
    url: photoAddresses.scaled(file, edge),
    imageWidth: Math.round((width * edge) / longEdge),
    imageHeight: Math.round((height * edge) / longEdge),
  }));
}
