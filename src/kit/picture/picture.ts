/** A picture that can't be loaded counts as none, so that what stands in for it shows. */
export function listenToPictures(): void {
  const forget = ({ target }: Event) => {
    if (target instanceof HTMLImageElement && target.closest('.picture')) target.removeAttribute('src');
  };
  // An error of a picture reaches the document on its way down only.
  document.addEventListener('error', forget, true);
}
