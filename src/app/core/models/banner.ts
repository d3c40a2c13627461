/** A picture of a carousel. */
export interface C_Banner {
  Imagen: string;
  Url: string;
  /** The campaign. */
  Cid: string;
  /** How a tap opens the address: "_self", "_opengame" for a casino game, or else in a new window. */
  Target: string;
}
