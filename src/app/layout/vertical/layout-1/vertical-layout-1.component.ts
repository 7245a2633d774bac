import { Component } from "@angular/core";
import { RouterOutlet } from "@angular/router";

@Component({ selector: "vertical-layout-1", imports: [RouterOutlet], template: `<router-outlet />` })
export class VerticalLayout1Component {}
