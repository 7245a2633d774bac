import { Component, inject, signal } from "@angular/core";
import { MatButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatSlideToggle } from "@angular/material/slide-toggle";

import { type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { guideFocus } from "~/components/frames/focus-guide";
import type { InjectorStatus, Product } from "~/models/system/records";
import { DiagnosticService } from "~/providers/entities/diagnostic.service";
import { ProductService } from "~/providers/entities/product.service";
import { InformationService } from "~/providers/platform/information.service";
import { written } from "~/providers/rest/written";
import { Texts } from "~/providers/texts/texts";
import { Injectors } from "./injectors";

const MAX_RPM = 400;

/** Stops one or two injectors of a running engine, to hear which one is at fault. */
@Component({
  selector: "enjektor",
  imports: [MatButton, MatIcon, MatSlideToggle, ZepAutoCompleteComponent, ZepNumberFieldComponent],
  templateUrl: "./enjektor.page.html",
  styleUrl: "./enjektor.page.scss",
})
export class EnjektorPage {
  protected readonly texts = inject(Texts);
  protected readonly products = inject(ProductService);
  protected readonly injectors = inject(Injectors);
  readonly #diagnostics = inject(DiagnosticService);
  readonly #notices = inject(InformationService);

  /** Nothing can be set or sent before the user has said that the test begins. */
  protected readonly isTesting = signal(false);
  protected readonly product = signal<Picked<Product>>(null);
  protected readonly rpmValue = signal<number | null>(0);

  constructor() {
    guideFocus(() => ({ isEditing: this.isTesting, isReady: () => true }));
  }

  startTest(): void {
    this.isTesting.set(true);
  }

  stopTest(): void {
    this.isTesting.set(false);
  }

  changeEnjektorStatus(row: InjectorStatus, toggle: MatSlideToggle): void {
    if (this.injectors.turn(row)) return;
    toggle.checked = row.Status;
    this.#refuse("LCOD_LBL_MAX_TWO_INJECTOR_CAN_SHUT_DOWN");
  }

  /** Each test is begun anew, also after a refusal. */
  async sendTest(): Promise<void> {
    if (!this.isTesting()) return;
    this.stopTest();
    const [RpmValue, DeviceSerialCode] = [this.rpmValue(), pickedOf(this.product())?.Device?.SerialCode];
    if (RpmValue === null || !DeviceSerialCode) return this.#refuse("LCOD_LBL_THERE_SHOULD_NO_MISSING_AREA");
    if (Math.abs(RpmValue) > MAX_RPM) return this.#refuse("LCOD_LBL_RPM_MUST_400");
    if (!this.injectors.closed()) return this.#refuse("LCOD_LBL_LEAST_ONE_INJECTOR_CLOSED");
    if (this.injectors.isOverfull()) return this.#refuse("LCOD_LBL_MAX_TWO_INJECTOR_CAN_SHUT_DOWN");
    const EnjektorStatusList = [...this.injectors.rows()];
    await written(this.#diagnostics.postEnjektorTest({ EnjektorStatusList, RpmValue, DeviceSerialCode }));
  }

  #refuse(key: string): void {
    this.#notices.showSnackBar("error", this.texts.get(key));
  }
}
