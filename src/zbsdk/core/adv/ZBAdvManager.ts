/** Adverts of the channel's own networks. The demo channel has none and answers every advert command itself. */
export class ZBAdvManager {
  init(): void {}
}
