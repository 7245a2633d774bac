/*
 * Lists products together with their device and two version parameters, which arrive as expanded
 * child rows of the product. One pair of parameter ids drives the whole page: it builds the expand
 * clause, picks the right child row for a cell, and forms the filters on versions. Rows marked as
 * deleted are kept out by a fixed condition. The shared list frame draws the page from the
 * definition, and the services have to be injected before that definition is built.
 */
import { Component, inject } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { productTypeFilter } from "~/components/product-types/product-type-filter";
import { ConstantParameters } from "~/models/constant-parameters";
import { notDeleted } from "~/models/query/conditions";
import type { Product } from "~/models/system/records";
import { DeviceService } from "~/providers/entities/device.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ProductService } from "~/providers/entities/product.service";

/**
 * Both ids are used in the expand clause, in the cells and in the filters. A further version
 * column needs its id in all three places, since a value that isn't expanded can't be found in the
 * row.
 */
const { softwareVersion, deviceConfigVersion } = ConstantParameters;

/** The newest values of some parameters. */
const expandValues = (...ids: readonly number[]) =>
  `PeriodicParameterValue($filter=(${ids.map((id) => `ParameterId eq ${id}`).join(" or ")}))`;

/**
 * Looks a value up by its parameter id and not by its place, so a product that lacks one of the
 * two still shows the other in the right column. The result is undefined if nothing was expanded
 * or no row has the id.
 */
const valueOf = ({ PeriodicParameterValue: values }: Product, id: number) =>
  values?.find(({ ParameterId }) => ParameterId === id)?.Value;

/** The version that a unit last told of itself. */
function getParameter(product: Product, id: number): string | undefined {
  // The check is on the type and not on truthiness, so 0 gives "v0" and 12 gives "v12", while a
  // missing or non-numeric value gives undefined.
  const version = valueOf(product, id);
  return typeof version === "number" ? `v${version}` : undefined;
}

/** Where the versions are looked for. */
const versions = (limitValue: number) =>
  ({ parentProp: "PeriodicParameterValue", prop: "Value", limitProp: "ParameterId", limitValue }) as const;

/** The units of the products that the user may see, with the versions that they run. */
@Component({
  selector: "my-device-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this" />`,
})
export class MyDeviceListPage extends BaseListPageComponent<Product> {
  /**
   * These three fields must stay above the list: its initializer reads productSearch, deviceSearch
   * and the product types at once, and class fields are set in the order in which they are
   * written.
   */
  readonly service = inject(ProductService);
  readonly #devices = inject(DeviceService);
  readonly #types = inject(ProductTypeService);

  /**
   * With ids 1 and 2, for example, the expand would read
   * "Device,PeriodicParameterValue($filter=(ParameterId eq 1 or ParameterId eq 2))". The export
   * further down has an expand of its own, which asks for the software version alone because that
   * is the one version among its columns.
   */
  readonly list: ListDefinition<Product> = {
    expand: `Device,${expandValues(softwareVersion, deviceConfigVersion)}`,
    order: "CreatedTime",
    fixed: () => notDeleted,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_VEHICLE_ID", fxShow: "lg" },
      { name: "Name", label: "LCOD_LBL_PRODUCT_NAME", fxShow: "xs" },
      { name: "SerialNo", label: "LCOD_LBL_SERIAL_NO", fxShow: "lg" },
      { name: "Device.Id", label: "LCOD_LBL_DEVICE_ID", fxShow: "lg", sortDisabled: true },
      { name: "Device.SerialCode", label: "LCOD_LBL_DEVICE_NAME", fxShow: "xs" },
      {
        name: "PeriodicParameterValue[0].Value",
        label: "LCOD_LBL_SOFTWARE_VERSION",
        fxShow: "xs",
        // The cell's text comes from this function by parameter id, whatever index the column's
        // name carries.
        value: (product) => getParameter(product, softwareVersion),
      },
      {
        name: "PeriodicParameterValue[1].Value",
        label: "LCOD_LBL_DEVICE_CONFIG_VERSION",
        fxShow: "md",
        value: (product) => getParameter(product, deviceConfigVersion),
      },
    ],
    notExpandable: true,
    filterString: ["Name", "SerialNo", "Device/SerialCode"],
    filterNumber: ["Id", "Device/Id"],
    filterArray: [versions(softwareVersion), versions(deviceConfigVersion)],
    hasFilterDialog: true,
    detailedFilters: [
      {
        type: "zep-product-chips-autocomplete",
        prop: "Id",
        label: "LCOD_LBL_PRODUCT_NAME",
        icon: "keyboard",
        displayName: ["Name"],
        customSearch: this.service.productSearch,
      },
      {
        type: "zep-device-chips-autocomplete",
        parentProp: "Device",
        prop: "SerialCode",
        label: "LCOD_LBL_DEVICE_NAME",
        icon: "keyboard",
        displayName: ["SerialCode"],
        customSearch: this.#devices.deviceSearch,
      },
      { type: "text", prop: "SerialNo", label: "LCOD_LBL_SERIAL_NO", icon: "keyboard" },
      productTypeFilter(this.#types, "ProductTypeId"),
      { type: "array-number", label: "LCOD_LBL_SOFTWARE_VERSION", ...versions(softwareVersion) },
      { type: "array-number", label: "LCOD_LBL_DEVICE_CONFIG_VERSION", ...versions(deviceConfigVersion) },
    ],
    excel: {
      title: "LCOD_LBL_DEVICE_LIST",
      expand: `Device, ${expandValues(softwareVersion)}`,
      columns: [
        { name: "Id", label: "LCOD_LBL_VEHICLE_ID" },
        { name: "Name", label: "LCOD_LBL_VEHICLE_NAME" },
        { name: "Device.Id", label: "LCOD_LBL_DEVICE_ID" },
        { name: "Device.SerialCode", label: "LCOD_LBL_DEVICE_SERIAL_CODE" },
        {
          name: "PeriodicParameterValue[0].Value",
          label: "LCOD_LBL_SOFTWARE_VERSION",
          // The export writes the bare number without the "v" of the table, so 12 becomes "12" and
          // 0 stays "0"; a missing value becomes "-".
          value: (product) => String(valueOf(product, softwareVersion) ?? "-"),
        },
      ],
    },
  };
}
