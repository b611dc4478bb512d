/** A stored container of custom designs, possibly of an older model; migrate it before use. */
export interface StoredCustomDesignContainer {
  readonly modelVersion: number;
  readonly clientVersion: string;
  readonly designs?: readonly unknown[];
}

export interface StoredCustomDesignFile {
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

/** Custom-design files on the desktop host. Inject it as optional: only that host has one. */
export abstract class CustomDesignApi {
  abstract saveCustomDesign(
    container: StoredCustomDesignContainer,
    screenshotsByFileName: ReadonlyMap<string, CustomDesignScreenshot>,
    baseFileName: string,
  ): Promise<{ readonly path: string } | undefined>;
  /** Answers the preview as Base64 text of a WebP image. */
  abstract getCustomDesignPreview(preview: CustomDesignPreview): Promise<string | undefined>;
  abstract loadCustomDesignsFromFolder(): Promise<readonly StoredCustomDesignFile[] | undefined>;
  abstract deleteCustomDesignFromPath(path: string): Promise<void>;
  abstract getUniqueCustomDesignsToImport(): Promise<CustomDesignsToImport>;
  abstract importCustomDesigns(
    designs: readonly StoredCustomDesignFile[],
  ): Promise<readonly StoredCustomDesignFile[]>;
}
