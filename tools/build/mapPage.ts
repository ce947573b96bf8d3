/*
 * Bundles the map's script and Leaflet's styles into scripts/container, then writes
 * screens/Map.html, whose relative links rely on the entry names "mapPage" and "leaflet".
 */
import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { bundle } from './bundle.ts';
import { scriptSettings } from './scripts.ts';

/** A page of its own that the container opens for the services that need a map. */
export async function buildMapPage(outdir: string): Promise<void> {
  // The loader puts the images of Leaflet's styles into the style sheet itself, so no image files
  // have to come along.
  await bundle({
    ...scriptSettings,
    entryPoints: { mapPage: 'src/mapPage/start.ts', leaflet: 'node_modules/leaflet/dist/leaflet.css' },
    loader: { '.png': 'dataurl' },
    outdir: join(outdir, 'scripts/container'),
  });
  const page = `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover">
<title>Map</title>
<link rel="stylesheet" href="../scripts/container/leaflet.css">
<link rel="stylesheet" href="../styles/mavro.css">
<script src="../scripts/container/mapPage.js" defer></script>
</head>
<body>
<div id="map_canvas"></div>
</body>
</html>
`;
  // The folder "screens" must exist by now, as writeFile doesn't make it.
  await writeFile(join(outdir, 'screens/Map.html'), page);
}
