/** As much of the package as the file server uses. */
declare module 'ws' {
  class WebSocket {
    constructor(address: string, options?: { origin?: string });
    send(text: string): void;
    close(): void;
    /**
     * Cuts the connection at once, whereas close() first exchanges closing messages with the other
     * side.
     */
    terminate(): void;
    /**
     * Text arrives as bytes too, so a listener has to turn it into a string itself.
     */
    on(event: 'message', listener: (data: Buffer) => void): this;
    on(event: 'open' | 'close', listener: () => void): this;
    on(event: 'error', listener: (error: Error) => void): this;
  }

  interface ServerOptions {
    host: string;
    port: number;
    /** bytes of one message */
    maxPayload: number;
    /**
     * Asked during the handshake: false refuses the connection. The origin is undefined when the
     * client names none.
     */
    verifyClient(request: { origin: string | undefined }): boolean;
  }

  class WebSocketServer {
    readonly clients: Set<WebSocket>;
    constructor(options: ServerOptions);
    /**
     * Tells the port really taken, which matters when port 0 asked for any free one.
     */
    address(): { port: number };
    close(done?: () => void): void;
    on(event: 'connection', listener: (socket: WebSocket) => void): this;
    once(event: 'listening', listener: () => void): this;
    once(event: 'error', listener: (error: Error) => void): this;
  }

  export { WebSocket, WebSocketServer };
}
