/** The parcel check. There are no shifts yet. */
export class mgrPackageCheck {
  static onLoad(): void {}
}
