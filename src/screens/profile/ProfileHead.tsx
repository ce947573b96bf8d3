/*
 * Draws the customer's card and the two sheets for changing the picture and the nickname. The
 * card's elements start empty and are filled from outside by id, so this component keeps no state.
 * The picture button names its sheet through `with`, and the camera and gallery rows likewise
 * share one handler that differs only in its argument. The profile and the personalize screens
 * both use it, so a change here shows on both.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { nickname, nicknameField, nicknameSheet, picture, pictureChoice } from './shared/ids.ts';
import { changeNickName, saveNickName } from './shared/nickname.ts';
import { changeProfilePicture, removeUserImage } from './shared/picture.ts';

/** The customer as shown on this phone's login screen, with the controls to change the picture and the nickname. */
export function ProfileHead() {
  // The ids are fixed, so a page can hold this component only once; a second copy would duplicate
  // them, and lookups by id would find just the first. The picture's `alt` is empty because the
  // button around it already has a label.
  return (
    <>
      <Card look="brand">
        <div class="profile-head">
          <button
            type="button"
            class="profile-picture"
            aria-label="Change your picture"
            {...useActions({ run: openSheet, with: [pictureChoice] })}
          >
            <span class="user-face">
              <Icon name="customer" />
              <img id={picture} class="user-picture" alt="" />
            </span>
            <Icon name="camera" />
          </button>
          <div class="profile-names">
            <strong id="cust_name" />
            <button type="button" class="profile-nickname" {...useActions({ run: changeNickName })}>
              <span id={nickname} />
              <Icon name="edit" label="Change your nickname" />
            </button>
          </div>
        </div>
      </Card>
      <Sheet id={pictureChoice} title="Your picture">
        <ListRow icon="camera" title="Take a picture" run={changeProfilePicture} with={['camera']} />
        <ListRow
          icon="gallery"
          title="Choose from the gallery"
          run={changeProfilePicture}
          with={['gallery']}
        />
        <ListRow icon="delete" title="Remove the picture" run={removeUserImage} />
      </Sheet>
      <Sheet id={nicknameSheet} title="Your nickname" footer={<Button run={saveNickName}>Save</Button>}>
        <p>It appears on this phone's login screen. The bank doesn't use it.</p>
        <Field id={nicknameField} label="Nickname" autofocus />
      </Sheet>
    </>
  );
}
