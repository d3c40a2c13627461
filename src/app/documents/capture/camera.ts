/** The two sides of an identity document, each a picture as it came from the camera. */
export interface Sides {
  readonly front: string;
  readonly back: string;
}

export interface Selfies {
  readonly still: string;
  /** Taken while the customer did what he was asked to. */
  readonly alive: string;
}

/** Why there are no pictures; the customer may try again. */
export interface CameraFault {
  readonly fault: string;
}

/** Takes the customer's pictures, each time anew. Without an answer he has left the camera. */
export interface Camera {
  takeDocument(): Promise<Sides | CameraFault | undefined>;
  takeSelfies(): Promise<Selfies | CameraFault | undefined>;
}
