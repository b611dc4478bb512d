/** The kind of help a step gives. */
enum TypeEnum {
  BLEED = 'BLEED',
  GENERICMANUALMODE = 'GENERIC_MANUAL_MODE',
}

/** A step counts as seen when it is shown, or only when the customer has answered it. */
export enum FinishTypeEnum {
  IMMEDIATE = 'IMMEDIATE',
  EXPLICIT = 'EXPLICIT',
}

enum ScreenSizeEnum {
  ALL = 'ALL',
  MOBILE = 'MOBILE',
  DESKTOP = 'DESKTOP',
}

/** One explanation that is given once, from the product's data or from a screen. */
export interface FtusStep {
  /** Where `APP_INFO` remembers that it was shown. */
  readonly key: string;
  readonly type: `${TypeEnum}`;
  readonly finishType: `${FinishTypeEnum}`;
  readonly screenSize: `${ScreenSizeEnum}`;
  readonly descriptionKey: string;
  /** The longer text of the bleed information page. */
  readonly infoDescriptionKey?: string;
  /** The bleed label in the manual mode. */
  readonly labelDescriptionKey?: string;
  readonly bleedImageResource?: string;
  /** The element that the step points at. */
  readonly selector?: string;
  /** The element that stays bright while everything else is dimmed. */
  readonly highlight?: string;
}

/** What a product says about the edges of its pages. */
export function bleedStepOf(product: {
  readonly ftusSteps?: readonly FtusStep[];
}): FtusStep | undefined {
  return product.ftusSteps?.find(({ type }) => type === TypeEnum.BLEED);
}
