/** Where the pictures of the brands lie. Behind the path come the brand code, a slash and the picture's own path. */
export class CompanyAssets {
  static readonly imagePaths = "assets/images/";
}
