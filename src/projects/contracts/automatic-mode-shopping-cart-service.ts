import type { FrontendProject } from '@/model/project/project';

/** The way of an automatic project into the cart. The routes of each product provide their own. */
export abstract class AutomaticModeShoppingCartService {
  /**
   * Stops at warnings that must be dealt with, and asks about the others. Answers whether the
   * customer now wants to look at them.
   */
  abstract gotoUploadWithValidation(project: FrontendProject): Promise<boolean>;
}
