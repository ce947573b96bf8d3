/*
 * Gathers settings, interfaces, devices, layouts and texts into one record, keyed by file name. It
 * only builds the values and writes nothing itself. Messages and captions are read once and then
 * split by language, so each language gets its own pair of entries, such as `Messages_hi` and
 * `LITCodes_hi`.
 */
import { devices, orientations } from '../../src/appconfig/devices.ts';
import { interfaces } from '../../src/appconfig/interfaces.ts';
import { settings } from '../../src/appconfig/settings.ts';
import type { PageFacts } from '../../src/kit/page/context.tsx';
import { readTexts } from './texts.ts';

const languages = ['en', 'hi'] as const;

/** The settings and definition files that the app reads when it starts. */
export async function appConfig(pages: PageFacts[]): Promise<Record<string, unknown>> {
  const { messages, captions } = await readTexts();
  const files: Record<string, unknown> = {
    Settingsdata: { Settings: settings },
    Interfaces: { interfaces },
    DeviceGroups: { devices },
    LayoutMapping: layoutMapping(pages),
  };
  for (const language of languages) {
    files[`Messages_${language}`] = {
      messages: mapValues(messages, (entry) => ({ Message: entry[language], type: entry.type })),
    };
    files[`LITCodes_${language}`] = {
      lits: mapValues(captions, (entry) => ({ Description: entry[language] })),
    };
  }
  return files;
}

/**
 * Nests screen, device group and orientation, in that order, down to the layout. Were a screen
 * listed twice, its later layout would win.
 */
function layoutMapping(pages: PageFacts[]): Record<string, unknown> {
  return Object.fromEntries(
    pages.map(({ screen, layout }) => {
      // Every device group of a screen shares this one object.
      const inEachOrientation = Object.fromEntries(orientations.map((name) => [name, layout]));
      return [screen, Object.fromEntries(devices.map((group) => [group.name, inEachOrientation]))];
    }),
  );
}

function mapValues<Value, Result>(
  record: Record<string, Value>,
  change: (value: Value) => Result,
): Record<string, Result> {
  // Keys and their order stay; only the values change.
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [key, change(value)]));
}
