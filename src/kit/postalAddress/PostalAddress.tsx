import type { ComponentChildren } from 'preact';
import { Button } from '../button/Button.tsx';
import { Notice } from '../notice/Notice.tsx';
import { changeAddress } from './postalAddress.ts';

/** Says where something that the bank sends will arrive, with the address that `showPostalAddress` writes below. */
export function PostalAddress({ children }: { children: ComponentChildren }) {
  return (
    <Notice>
      <p>{children}</p>
      <p>
        <strong id="postalAddress" />
      </p>
      <p>We use a new address once we have registered it.</p>
      <Button look="quiet" run={changeAddress}>
        Change address
      </Button>
    </Notice>
  );
}
