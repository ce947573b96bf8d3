import type { PictureOptions } from '../../shell/documents/pictures.ts';
import { Button } from '../button/Button.tsx';
import { describedBy, FieldFrame, type FrameProps } from '../field/FieldFrame.tsx';
import { choosePicture, dropPicture } from './pictureField.ts';

interface Props extends FrameProps, Pick<PictureOptions, 'limit' | 'width' | 'height'> {}

/**
 * Asks for a picture, from the camera or the gallery, and shows it. `pickedPicture` returns it, for an order that
 * contains it. `definePictureUpload` sends it at once.
 */
export function PictureField({ limit, width, height, ...frame }: Props) {
  const { id, label } = frame;
  const options: PictureOptions = { limit, width, height };
  return (
    <FieldFrame group {...frame}>
      <div id={id} class="picture-field" aria-describedby={describedBy(frame)}>
        <img class="dispnone" alt={label} />
        <Button look="quiet" hidden run={dropPicture} with={[id]}>
          Remove
        </Button>
        {(['camera', 'gallery'] as const).map((from) => (
          <Button
            look="secondary"
            icon={from}
            describedBy={describedBy(frame)}
            run={choosePicture}
            with={[id, from, options]}
          >
            {from === 'camera' ? 'Camera' : 'Gallery'}
          </Button>
        ))}
      </div>
    </FieldFrame>
  );
}
