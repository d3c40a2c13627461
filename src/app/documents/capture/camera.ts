/** Images of the two sides of an identity document. */
export interface Sides {
  readonly front: string;
  readonly back: string;
}

export interface Selfies {
  readonly still: string;
  /** The liveness check: taken while the customer followed an instruction, such as to smile. */
  readonly alive: string;
}

/** The message for a failed capture, after which the customer can try again. */
export interface CameraFault {
  readonly fault: string;
}

/** Takes new photos with each call. The result is undefined when the customer has closed the camera. */
export interface Camera {
  takeDocument(): Promise<Sides | CameraFault | undefined>;
  takeSelfies(): Promise<Selfies | CameraFault | undefined>;
}
