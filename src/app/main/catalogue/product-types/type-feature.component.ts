import { Component, inject } from "@angular/core";

import { RecordPlace } from "~/components/frames/record-place";
import { AddFeatureValuesComponent } from "./add-feature-values.component";
import { TypeFeatureValuesComponent } from "./type-feature-values.component";

/** The values of the feature that is open, or the form that adds some. */
@Component({
  selector: "type-feature",
  imports: [AddFeatureValuesComponent, TypeFeatureValuesComponent],
  template: `
    @if (id === "new") {
      <add-feature-values />
    } @else {
      <type-feature-values [featureId]="+id" />
    }
  `,
})
export class TypeFeatureComponent {
  protected readonly id = inject(RecordPlace).id;
}
