import type { FastifyError, FastifyReply, FastifyRequest } from 'fastify';
import { randomBytes } from 'node:crypto';
import { isValiError } from 'valibot';

/** A refusal that the application knows by its code. */
export class ShopError extends Error {
  readonly status: number;
  readonly code: string;

  constructor(status: number, code: string, message = code) {
    super(message);
    this.status = status;
    this.code = code;
  }
}

export const notFound = (what: string) => new ShopError(404, `${what}.notFound`);

/** The id stands in the customer's dialog and in the log, and so leads from one to the other. */
export function answerError(error: unknown, request: FastifyRequest, reply: FastifyReply): void {
  const { status, code, message } = describeError(error);
  const id = randomBytes(4).toString('hex');
  // What follows is the permission to see or to send a picture.
  const path = /^(?:\/uploads\/|[^?]*)/.exec(request.url)?.[0];
  console.error(`${id} ${status} ${request.method} ${path}: ${message}`);
  if (status === 500) console.error(error);
  void reply
    .code(status)
    .type('application/json')
    .send({ id, globalErrors: [{ code }] });
}

export function describeError(error: unknown): { status: number; code: string; message: string } {
  if (error instanceof ShopError) return error;
  if (isValiError(error)) {
    const path = error.issues[0].path?.map((item) => String(item.key)).join('.') ?? '';
    return { status: 400, code: 'request.invalid', message: `${path} ${error.message}`.trim() };
  }
  if (isDiskFull(error)) {
    return { status: 507, code: 'shop.diskFull', message: 'The disk is full: nothing was stored.' };
  }
  const { statusCode = 500, message = String(error) } = error as FastifyError;
  const code = statusCode < 500 ? 'request.invalid' : 'shop.unexpected';
  return { status: statusCode, code, message };
}

const sqliteFull = 13;

export function isDiskFull(error: unknown): boolean {
  const { code, errcode } = error as { code?: unknown; errcode?: unknown };
  return code === 'ENOSPC' || errcode === sqliteFull;
}
