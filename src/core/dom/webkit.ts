/** Safari, and every other browser on iPhones and iPads. */
export const isWebkit = (): boolean =>
  /AppleWebKit/.test(navigator.userAgent) && !/Chrom/.test(navigator.userAgent);

/** Whether the browser deletes what is stored here after seven days of use without a visit. */
export const forgetsSites = async (): Promise<boolean> =>
  isWebkit() && !(await navigator.storage.persisted());
