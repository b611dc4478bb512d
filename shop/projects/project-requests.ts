import type { FastifyRequest } from 'fastify';
import * as v from 'valibot';
import type { TenantShop } from '../shop.ts';
import type { ProjectPlace } from './project-model.ts';
import { Projects } from './projects.ts';

const projectPath = v.object({ projectId: v.string() });

export const projectsOf = (tenant: TenantShop, { customer }: FastifyRequest) =>
  new Projects(tenant, customer);

export const projectIdOf = ({ params }: FastifyRequest): string =>
  v.parse(projectPath, params).projectId;

/** Refuses a request about a project that is not the customer's; answers the project's id. */
export const requireProject = (
  tenant: TenantShop,
  request: FastifyRequest,
  place?: ProjectPlace,
): string => projectsOf(tenant, request).require(projectIdOf(request), place).id;
