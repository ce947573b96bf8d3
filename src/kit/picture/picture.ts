/** A picture that can't be loaded counts as none, so that its replacement shows. */
export function listenToPictures(): void {
  const forget = ({ target }: Event) => {
    if (target instanceof HTMLImageElement && target.closest('.picture')) target.removeAttribute('src');
  };
  // The error of a picture doesn't bubble: the document only learns of it in the capture phase.
  document.addEventListener('error', forget, true);
}
