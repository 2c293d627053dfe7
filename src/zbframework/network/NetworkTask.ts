/** One piece of work for the queue: what is asked for, and who gets the answer. */
export class NetworkTask<Request = unknown, Response = unknown> {
  response: Response | undefined;

  /** in the background nothing covers the screen meanwhile */
  constructor(
    private readonly requestData: Request,
    private readonly callback: (response: Response | undefined) => void,
    private readonly background = false,
  ) {}

  getRequestData(): Request {
    return this.requestData;
  }

  isBackgroundEnabled(): boolean {
    return this.background;
  }

  triggerResponseCallback(): void {
    this.callback(this.response);
  }
}
