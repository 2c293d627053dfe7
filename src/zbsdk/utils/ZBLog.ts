import { zbHost } from '../ZBHost';

/** The SDK's log. One switch silences all of it; it starts silent. */
export const ZBLog = {
  console: {
    allowConsole: false,
    info(...values: unknown[]): void {
      if (this.allowConsole) zbHost.console.info(...values);
    },
    log(...values: unknown[]): void {
      if (this.allowConsole) zbHost.console.log(...values);
    },
    warn(...values: unknown[]): void {
      if (this.allowConsole) zbHost.console.warn(...values);
    },
    error(...values: unknown[]): void {
      if (this.allowConsole) zbHost.console.error(...values);
    },
  },
};
