import { railway } from './state.ts';

export interface Station {
  name: string;
  code: string;
}

let table: { texts?: string[]; stations: Station[] } = { stations: [] };

/** All stations of the railway. There are thousands, so their texts are read once. */
export function stations(): Station[] {
  const { TrainDetails: texts } = railway();
  if (table.texts !== texts) table = { texts, stations: (texts ?? []).map(readStation) };
  return table.stations;
}

function readStation(text: string): Station {
  const [name, code = ''] = text.split('-').map((part) => part.trim());
  return { name, code };
}

export function findStation(code: string | undefined): Station | undefined {
  return code ? stations().find((station) => station.code === code) : undefined;
}

/** "BENGALURU CITY (SBC)"; a station that isn't in the list has its code alone. */
export function stationText(code = ''): string {
  const station = findStation(code);
  return station ? `${station.name} (${station.code})` : code;
}
