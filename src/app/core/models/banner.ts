/** One picture of a carousel. */
export interface C_Banner {
  Imagen: string;
  Url: string;
  /** The id of the campaign. */
  Cid: string;
  /** How the address is opened: "_self", "_opengame" for a casino game, anything else for a new window. */
  Target: string;
}
