export enum UploadState {
  Processing,
  Uploading,
  Cancelled,
  Finished,
}
