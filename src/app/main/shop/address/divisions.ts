import { computed, type Signal, signal } from '@angular/core';

export interface Division {
  area_name: string;
  code: string;
}

/** These are areas of their own here: Taiwan, Hong Kong and Macao. */
const elsewhere = /^(71|81|82)/;
/** Of a province, a city and a district in a code of six digits. */
const known = { province: 2, city: 4 };

const listOf = (table: Record<string, string> = {}): Division[] =>
  Object.entries(table)
    .filter(([code]) => !elsewhere.test(code))
    .map(([code, area_name]) => ({ code, area_name }));

/** The provinces of mainland China with their cities and districts. They come with the form that needs them. */
export class Divisions {
  private readonly table = signal<Record<'province' | 'city' | 'county', Division[]> | undefined>(undefined);
  readonly provinceMultiColum = computed(() => this.table()?.province ?? []);
  readonly cityMultiColum = computed(() =>
    this.under('city', this.provinceMultiColum(), this.province(), known.province),
  );
  readonly districtMultiColum = computed(() => this.under('county', this.cityMultiColum(), this.city(), known.city));

  constructor(
    private readonly province: Signal<string>,
    private readonly city: Signal<string>,
  ) {
    void import('@vant/area-data').then(({ areaList: { province_list, city_list, county_list } }) =>
      this.table.set({ province: listOf(province_list), city: listOf(city_list), county: listOf(county_list) }),
    );
  }

  private under(kind: 'city' | 'county', parents: Division[], name: string, digits: number): Division[] {
    const parent = parents.find(({ area_name }) => area_name === name)?.code.slice(0, digits);
    return parent ? (this.table()?.[kind].filter(({ code }) => code.startsWith(parent)) ?? []) : [];
  }
}
