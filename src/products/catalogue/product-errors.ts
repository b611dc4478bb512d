import type { BackendError } from '@/backend/rest/models';

export function isProductNotFoundError(error: BackendError): boolean {
  return hasCode(error, 'product.notFound');
}

export function isProductNotAvailableError(error: BackendError): boolean {
  return hasCode(error, 'product.notAvailable');
}

function hasCode({ globalErrors }: BackendError, code: string): boolean {
  return globalErrors.some((error) => error.code === code);
}
