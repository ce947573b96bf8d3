/** What a browser does for a customer's hands. Everything else is asked of the page. */
export interface Engine {
  /** Opens an address in a window of a phone's size. */
  open(address: string): Promise<void>;
  /** Runs a script in the page and returns its value. */
  run(script: string): Promise<unknown>;
  tap(x: number, y: number): Promise<void>;
  type(text: string): Promise<void>;
  /** What the window shows, as a PNG file. */
  takePicture(): Promise<Buffer>;
  close(): Promise<void>;
}

export const phoneSize = { width: 360, height: 640 };
