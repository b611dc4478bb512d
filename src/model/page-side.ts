export enum PageSide {
  Left = 'Left',
  Right = 'Right',
}
