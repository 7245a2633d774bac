/**
 * What somebody has asked for a product, such as the way to it. Each press is a request of its own, also when it names the
 * same product again.
 */
export interface ProductRequest {
  /** The negative id ends what the positive one began. */
  readonly id: number;
}
