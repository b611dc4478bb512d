/** The path segment of every screen. */
export const RouteNames = {
  Dashboard: 'dashboard',
  ProductInformation: 'product-information',
  LoadImages: 'load-images',
  StartWithTemplate: 'template',
  AddImages: 'add-images',
  ImageAnalysis: 'image-analysis',
  ImageAnalysisForegroundDetails: 'image-analysis-foreground-details',
  Photobook: 'photobook',
  ManualMode: 'manual-mode',
  MobileEdit: 'mobile-edit',
  MobileProductSettings: 'mobile-product-settings',
  MobileCalendarium: 'mobile-calendarium',
  ComponentGroupEditor: 'component-group-editor',
  StructureEditor: 'structure-editor',
  LoginCallback: 'auth-callback',
  LogoutCallback: 'logout-callback',
  ImageDetail: 'image-detail',
  DesignSettings: 'design-settings',
  DesignSettingsCustomStyle: 'design-settings-custom-style',
  DesignSettingsCustomColors: 'design-settings-custom-colors',
  LegalInformation: 'legal-information',
  LicenseInformation: 'license-information',
  Contact: 'contact',
  SectionDesignSettings: 'section-design-settings',
  CustomStyle: 'custom-style',
  CustomColors: 'custom-colors',
  CustomFrontCover: 'custom-front-cover',
  CustomBackCover: 'custom-back-cover',
  BleedInfo: 'bleed-info',
  PrintPreview: 'print-preview',
  Category: 'category',
  ProductConfiguration: 'product-configuration',
  ChangeFormat: 'change-format',
  SinglePhotos: 'single-photos',
  Calendar: 'calendar',
  CreateProductMode: 'create-mode',
  Settings: 'settings',
  TenantSelection: 'tenant-selection',
  UserStatistics: 'user-statistics',
  SavedProjects: 'saved-projects',
  NotFound: '404',
} as const;

export type RouteName = (typeof RouteNames)[keyof typeof RouteNames];

/** The query parameter that selects a section of the design-settings screens. */
export const SECTION_QUERY_PARAM = 'section';

/** The tabs of the dashboard on phones. */
export const DASHBOARD_TAB_LINKS = [
  { title: 'PRODUCTS.TITLE', route: `/${RouteNames.Dashboard}/${RouteNames.Category}` },
  { title: 'PROJECTS.TITLE', route: `/${RouteNames.Dashboard}/${RouteNames.SavedProjects}` },
] as const;
