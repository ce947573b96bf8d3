/*
 * Lays out the form for a new address, with the old one shown above it. The empty elements with
 * IDs get their texts from load_UpdatePersonalDetails_Address, which fits them to a communication
 * or a permanent address. The proof and the declaration are handed over separately, as the order
 * screen's terms.
 */
import { AddressFields } from '../../kit/address/AddressFields.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { ContactDeclaration, ProofFields } from '../../kit/serviceRequest/ProofFields.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <OrderScreen
    title="Update Address"
    layout="phone"
    terms={
      <>
        <Section title="Proof of the new address">
          <ProofFields />
        </Section>
        <ContactDeclaration others />
      </>
    }
  >
    <Summary>
      <div class="summary-row summary-letter">
        <dt id="Address_label">&nbsp;</dt>
        <dd id="SR_old_Address" />
      </div>
    </Summary>
    <p id="ADDRESS_label_2" />
    <p>We will then ask for a picture of a document that shows it.</p>
    <AddressFields id="newAddress" />
  </OrderScreen>
);
