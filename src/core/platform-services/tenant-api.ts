export interface TenantAndStage {
  readonly tenant: string;
  readonly stage: string;
  /** Where this tenant's backend answers. */
  readonly basePath: string;
}

/** The tenant chosen on this device and the ones that can be chosen. */
export abstract class TenantApi {
  abstract getTenant(): Promise<TenantAndStage | undefined>;
  abstract setTenant(tenant: TenantAndStage): Promise<TenantAndStage>;
  abstract clearTenant(): Promise<void>;
  abstract getAvailableTenants(): Promise<TenantAndStage[]>;
}
