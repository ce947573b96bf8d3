/** Runs scripts strictly one after another. One that is missing or fails doesn't stop the others. */
export async function loadScripts(paths: string[], isOvertaken: () => boolean): Promise<void> {
  for (const path of paths) {
    if (isOvertaken()) return;
    await loadScript(path);
  }
}

function loadScript(path: string): Promise<void> {
  return new Promise((resolve) => {
    const script = document.createElement('script');
    script.onload = script.onerror = () => {
      // What the script defined stays; the element would only pile up.
      script.remove();
      resolve();
    };
    script.src = path;
    document.head.append(script);
  });
}
