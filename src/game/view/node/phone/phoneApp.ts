import type { ViewBase, ViewContext } from '../../../../zbframework/view/ViewBase';

/** what an app may ask of the phone that it runs on */
export interface Phone {
  /** whose conversation the player wants to read, 0 for nobody's; once it is open the phone forgets it */
  chatWith: number;
  /** the app's template is there */
  onViewOpen(appId: number): void;
  /** back to the home page */
  viewBackToMain(appId: number): void;
  /** the theme has changed */
  refreshTheme(): void;
}

export type PhoneAppContext = ViewContext & { id: number; dialogRef: Phone; fOnViewOpen?: (appId: number) => void };

/** A view that fills the phone's screen. `doShow` runs whenever the player opens it. */
export type PhoneApp = ViewBase & { doShow(): void };
