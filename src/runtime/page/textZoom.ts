/**
 * An Android web view enlarges every text once the style sheets have given it a size. They make amounts fit, and must
 * know by how much these will grow.
 */
export function measureTextZoom(): void {
  const text = document.createElement('p');
  text.style.cssText = 'position: absolute; margin: 0; font-size: 100px; line-height: 1; visibility: hidden';
  text.textContent = '0';
  document.body.append(text);
  document.documentElement.style.setProperty('--text-zoom', String(text.offsetHeight / 100));
  text.remove();
}
