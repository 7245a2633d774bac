/** How the frame around the pages is made up. A value that isn't listed for a place puts nothing there. */
export interface LayoutSettings {
  /** Style class of the whole page; its name begins with "theme-". */
  colorTheme: string;
  /** Slim scrollbars in place of the system's own. */
  customScrollbars: boolean;
  layout: {
    style: "vertical-layout-1" | "horizontal-layout-1";
    /** "boxed" keeps the application from growing with a very wide window. */
    width: "fullwidth" | "boxed";
    navbar: {
      /** Style classes: the menu's background, and that of the band with logo and user. */
      primaryBackground: string;
      secondaryBackground: string;
      folded: boolean;
      hidden: boolean;
      position: "left" | "right" | "top";
      variant: "vertical-style-1" | "vertical-style-2" | "horizontal-style-1";
    };
    toolbar: {
      customBackgroundColor: boolean;
      background: string;
      hidden: boolean;
      position: "above" | "below" | "below-fixed" | "below-static";
    };
    footer: {
      customBackgroundColor: boolean;
      background: string;
      hidden: boolean;
      position: "above" | "above-fixed" | "below-fixed" | "below-static";
    };
    sidepanel: {
      hidden: boolean;
      position: "left" | "right";
    };
  };
}

export const layoutConfig: LayoutSettings = {
  colorTheme: "theme-default",
  customScrollbars: true,
  layout: {
    style: "vertical-layout-1",
    width: "fullwidth",
    navbar: {
      primaryBackground: "surface",
      secondaryBackground: "surface-low",
      folded: false,
      hidden: false,
      position: "left",
      variant: "vertical-style-1",
    },
    toolbar: { customBackgroundColor: false, background: "surface", hidden: false, position: "below-fixed" },
    footer: { customBackgroundColor: true, background: "surface", hidden: true, position: "below-fixed" },
    sidepanel: { hidden: true, position: "right" },
  },
};
