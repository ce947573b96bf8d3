import type { JSX } from 'preact';
import type { PictureOptions } from '../../shell/documents/pictures';
import { Button } from '../button/Button';
import { FieldFrame, type FrameProps } from '../field/FieldFrame';
import { type Actions, useActions } from '../page/actions';

interface Props extends FrameProps, Pick<Actions, 'on'>, Pick<PictureOptions, 'limit' | 'width' | 'height'> {}

/**
 * Asks for a picture, from the camera or the gallery, and shows it. `pickedPicture` answers it. Its change event
 * tells of a new one, and of one that was removed.
 */
export function PictureField({ on, limit, width, height, ...frame }: Props): JSX.Element {
  const { id, label } = frame;
  const options: PictureOptions = { limit, width, height, name: id };
  return (
    <FieldFrame group {...frame}>
      <div id={id} class="picture-field" {...useActions({ on })}>
        <img class="dispnone" alt={label} />
        <Button look="quiet" hidden run="dropPicture" with={[id]}>
          Remove
        </Button>
        <Button look="secondary" icon="camera" run="choosePicture" with={[id, 'camera', options]}>
          Camera
        </Button>
        <Button look="secondary" icon="gallery" run="choosePicture" with={[id, 'gallery', options]}>
          Gallery
        </Button>
      </div>
    </FieldFrame>
  );
}
