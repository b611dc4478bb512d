/** A stored container of custom designs, possibly of an older model; migrate it before use. */
export interface StoredCustomDesignContainer {
  readonly modelVersion: number;
  readonly clientVersion: string;
  readonly designs?: readonly unknown[];
}

export interface StoredCustomDesignFile {
  /** As the host names the file, always in the same way. */
  readonly path: string;
  readonly customDesignContainer: StoredCustomDesignContainer;
}

export interface CustomDesignsToImport {
  readonly customDesignsToImport: readonly StoredCustomDesignFile[];
  readonly duplicatedDesignsToImport: readonly StoredCustomDesignFile[];
}

export interface CustomDesignPreview {
  readonly customDesignPath: string;
  readonly previewFileName: string;
}

export interface CustomDesignScreenshot {
  readonly dataURL: string;
  readonly width: number;
  readonly height: number;
  readonly mimeType: string;
}

/**
 * The files in which customers keep designs of their own. Only a host with a place for them binds
 * it, and only there customers are offered such designs.
 */
export abstract class CustomDesignApi {
  /** Stores the screenshots beside the container. Answers nothing when nothing was saved. */
  abstract saveCustomDesign(
    container: StoredCustomDesignContainer,
    screenshotsByFileName: ReadonlyMap<string, CustomDesignScreenshot>,
    baseFileName: string,
  ): Promise<{ readonly path: string } | undefined>;
  /** Answers the preview as Base64 text of a WebP image. */
  abstract getCustomDesignPreview(preview: CustomDesignPreview): Promise<string | undefined>;
  abstract loadCustomDesignsFromFolder(): Promise<readonly StoredCustomDesignFile[] | undefined>;
  abstract deleteCustomDesignFromPath(path: string): Promise<void>;
  /**
   * Lets the customer choose files. Duplicates are those that the host has already. Where designs
   * never are files of their own, there is no import.
   */
  getUniqueCustomDesignsToImport?(): Promise<CustomDesignsToImport>;
  /** Stores copies with their previews, and answers them with the paths that they have now. */
  importCustomDesigns?<File extends StoredCustomDesignFile>(
    designs: readonly File[],
  ): Promise<readonly File[]>;
}
