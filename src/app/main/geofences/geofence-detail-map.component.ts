/*
 * Shows one geofence and the last places of its products, and stores the corners that the user has
 * moved. Each read and each write runs through the same Reading, whose value feeds the corners and
 * the products on the map. Before a write the stored corners are read once more and compared with
 * those that the user knows, and a difference has to be confirmed. After it the geofence is read
 * in full, so the map follows the back end and not the drawing.
 */
import { Component, computed, inject, input, type OnInit, viewChild } from "@angular/core";

import { BaseComponent } from "~/components/base.component";
import { geofenceCorners, isSameOutline } from "~/components/geofences/geofence-corners";
import { FailureComponent } from "~/components/notices/failure.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { Questions } from "~/components/notices/questions/questions";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import type { Position } from "~/models/position";
import { QueryBuilder } from "~/models/query/query-builder";
import type { GeofenceDefinition } from "~/models/system/records";
import { GeofenceService } from "~/providers/entities/geofence.service";
import { InTurn } from "~/providers/rest/in-turn";
import { Reading } from "~/providers/rest/reading";
import { Today } from "~/providers/rest/today";
import { written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Sending } from "~/providers/session/sending";
import { Texts } from "~/providers/texts/texts";
import { GeofenceMapComponent } from "./geofence-map.component";
import { placeInfo, productPoint } from "./product-point";

/**
 * The full set that the map needs. The check before a write asks for GeofenceCoordinate alone.
 */
const RELATED =
  "GeofenceDefinitionToProduct($expand=Product($expand=GpsList,ProductType($expand=Icon))), GeofenceCoordinate";

/** One geofence with the products that it watches, each where it was last. */
@Component({
  selector: "geofence-detail-map-component",
  imports: [FailureComponent, GeofenceMapComponent, NothingFoundComponent, WaitingDialComponent],
  template: `
    @if (corners().length || products().length) {
      <geofence-map
        [corners]="corners()"
        [products]="products()"
        [isEditable]="!reading.isLoading() && zepIsAuthorized(abilities.geofenceEdit)"
        (moved)="onPolygonUpdated($event)"
      />
    } @else if (reading.isLoading()) {
      <zep-waiting-dial />
    } @else if (reading.failure()) {
      <zep-failure [title]="texts.own('recordFailed')" [error]="reading.failure()" (retry)="fetchGpsHistory()" />
    } @else {
      <zep-nothing-found />
    }
  `,
  styles: `
    :host {
      display: grid;
      height: 100%;
      background: var(--mat-sys-surface-container-low);
    }
  `,
})
export class GeofenceDetailMapComponent extends BaseComponent implements OnInit {
  readonly id = input.required<number>();

  protected readonly texts = inject(Texts);
  readonly #placeOf = placeInfo();
  readonly #geofences = inject(GeofenceService);
  readonly #questions = inject(Questions);
  readonly #today = inject(Today);
  readonly #writes = inject(InTurn);
  readonly #sending = new Sending();
  private readonly map = viewChild(GeofenceMapComponent);
  /** What the user has sent. It may be stored though no answer has come. */
  readonly #sent: (readonly Position[])[] = [];
  /** What was read stays on the map until it has been read anew. */
  protected readonly reading = new Reading<GeofenceDefinition | undefined>();

  protected readonly corners = computed(() => this.reading.value()?.GeofenceCoordinate ?? []);
  /**
   * Products without a position are left out, since an empty array adds nothing in flatMap. Of
   * three products with one position missing, two are drawn.
   */
  protected readonly products = computed(() =>
    (this.reading.value()?.GeofenceDefinitionToProduct ?? []).flatMap(({ Product: product }) => {
      const position = product?.GpsList?.at(0);
      // Past this line a position was found, so the product is there too. The product! below rely
      // on it.
      if (!position) return [];
      // A Map keeps the order in which keys were added, so the device comes first, then the
      // entries of the place, then the validity.
      const info = new Map<string, unknown>([
        [this.texts.get("LCOD_LBL_DEVICE"), product!.SerialNo],
        ...this.#placeOf(position),
        [this.texts.get("LCOD_LBL_GPSVALID"), this.texts.get(position.Gpsvalid ? "LCOD_LBL_TRUE" : "LCOD_LBL_FALSE")],
      ]);
      return productPoint(product!, product!.ProductType, position, info);
    }),
  );

  constructor() {
    super();
    // The map is asked when the question comes up, not here, where the view doesn't exist yet.
    // While no map is shown, nothing counts as edited.
    inject(OpenForms).add({ isEdited: () => !!this.map()?.hasMovedCorners(), sending: this.#sending });
  }

  ngOnInit(): void {
    void this.fetchGpsHistory();
  }

  protected async fetchGpsHistory(): Promise<void> {
    await this.reading.start(() => this.#read());
  }

  /** Whether it was stored or refused, the map then shows what the back end has. What couldn't be sent stays as it was drawn. */
  protected async onPolygonUpdated(outline: readonly Position[]): Promise<void> {
    // Taken before the new reading starts, so that it can be handed back if the check brings no
    // geofence.
    const shown = this.reading.value();
    const send = async (goesOut: () => void) => {
      // Only the corners are read here, so this record has no products and must not become the
      // value of the reading.
      const today = await this.#today.read(() => this.#read("GeofenceCoordinate"), shown);
      if (!today) return shown;
      if (await this.#mayReplace(today.GeofenceCoordinate)) {
        // Called after the user's consent and just before the write. When the question is answered
        // with no, it isn't called and nothing is sent.
        goesOut();
        // Noted before the write, because a write may be stored and its answer still be lost. At
        // the next attempt #mayReplace then knows these corners as the user's own.
        this.#sent.push(outline);
        const corners = geofenceCorners(outline);
        const write = () => written(this.#geofences.editGeofenceDefinitionCoordinate(corners, this.id()));
        await this.#writes.send(`GeofenceDefinitions/${this.id()}/Coordinates`, write);
      }
      // Reached after a refusal as well as after a write. It reads with the default relations,
      // which brings the products back along with the corners.
      return this.#read();
    };
    await this.reading.start(() => this.#sending.run(send));
  }

  /** What others have drawn since is replaced by nobody who hasn't heard of it. */
  async #mayReplace(today: readonly Position[] = []): Promise<boolean> {
    // If the map was read with outline A and the back end still has A, nobody is asked. If it has
    // B because this user sent B and got no answer, #sent covers it. An outline C that is in
    // neither leads to the question. Missing corners count as an empty outline.
    if ([this.corners(), ...this.#sent].some((known) => isSameOutline(known, today))) return true;
    const message = this.texts.own("cornersMoved");
    return this.#questions.confirm({ title: "LCOD_LBL_CONFIRMATION", message, isIrreversible: true });
  }

  async #read(related = RELATED): Promise<GeofenceDefinition | undefined> {
    const query = new QueryBuilder().setSelect("*").setExpand(related);
    return (await this.#geofences.getForMap(this.id(), query)).data;
  }
}
