import { type Documents, type DocumentType, fetchDocumentTypes } from '../../bank/serviceRequests.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import type { PickedPicture } from '../../shell/documents/pictures.ts';
import { askWorkflow } from '../../shell/documents/serviceRequests.ts';
import { uniqueFileName, uploadPicture } from '../../shell/documents/upload.ts';
import { ofPage } from '../../shell/leaving.ts';
import { tell } from '../../shell/question.ts';
import { checkTerms, fillField } from '../field/values.ts';
import { pick } from '../picker/picker.ts';
import { dropPicture, pickedPicture } from '../pictureField/pictureField.ts';
import { checkField } from '../rules/rules.ts';
import { back, declaration, documentType, front } from './ids.ts';

interface ProofRules {
  /** The service request that the pictures are filed for. */
  service: string;
  /** What the document is, if there is no choice. */
  type?: string;
  /** The bank's name for the change, by which it lists the documents that prove it. */
  typesFor?: string | (() => string);
  /** What customers read if they haven't chosen a type. */
  noType?: string;
}

export interface DocumentProof {
  /** Marks what is missing. */
  isComplete(): boolean;
  /**
   * A step of the order, which keeps what the request says about the documents. Customers stay where they are if one
   * of them isn't with the bank.
   */
  send(): Promise<{ documents: Documents } | undefined>;
}

/** A picture that the bank has, and its type there. */
interface Filed {
  type: string;
  id: string;
  name: string;
}

/** The documents that prove a change, by the bank's name for it. They are the same for everybody. */
const knownTypes = new Map<string, DocumentType[]>();

/** By the picture: a new one must be sent first. */
const filed = new WeakMap<PickedPicture, Filed>();

/** The bank's names for the two sides. */
const sides: Record<string, string> = { [front]: 'Front', [back]: 'Back' };

/** The operations of the fields belong to the screen that is open. */
const current = ofPage<{ choose(): Promise<void>; take(side: string): Promise<void> }>();

/** Makes the `ProofFields` of a page work. A screen makes one at every opening. */
export function defineProof({
  service,
  type,
  typesFor = service,
  noType = 'Please choose document type.',
}: ProofRules): DocumentProof {
  const chosenType = () => type ?? typedIn(documentType);

  const hasType = (text: string) =>
    Boolean(type) || checkField(documentType, chosenType(), [[Boolean, text]]);

  async function choose(): Promise<void> {
    const types = await fetchTypes();
    if (!types) return;
    const show = ({ DOCTYPE: title }: DocumentType) => ({ title });
    const chosen = await pick({ title: 'Document type', from: types, show, search: 'Search documents' });
    if (chosen) fillField(documentType, chosen.DOCTYPE);
  }

  async function fetchTypes(): Promise<DocumentType[] | undefined> {
    const serviceType = typeof typesFor === 'function' ? typesFor() : typesFor;
    if (knownTypes.has(serviceType)) return knownTypes.get(serviceType);
    const reply = await askWorkflow(fetchDocumentTypes, { fetchType: 'DOCTYPE', serviceType });
    if (reply) knownTypes.set(serviceType, reply.docType);
    return reply?.docType;
  }

  /** Sends a picture, unless the bank already has it under this type. */
  async function file(side: string): Promise<Filed | undefined> {
    const picture = pickedPicture(side);
    if (!picture) return undefined;
    const known = filed.get(picture);
    if (known?.type === chosenType()) return known;
    const docType = chosenType();
    const fileName = uniqueFileName(service, sides[side]);
    if (!fileName) {
      await tell('QZR-LOGIN-TECH');
      return undefined;
    }
    const answer = await uploadPicture({
      fileName,
      filePath: picture.filePath,
      docType,
      serviceName: service,
    });
    if (!answer) return undefined;
    const record = { type: docType, id: answer.data, name: `${fileName}.jpg` };
    filed.set(picture, record);
    return record;
  }

  /** Sends a new picture to the bank at once, if its type is known. One that doesn't arrive is no proof. */
  async function take(side: string): Promise<void> {
    if (!pickedPicture(side) || !hasType('Please choose the document type to upload image.')) return;
    if (!(await file(side))) dropPicture(side);
  }

  current.value = { choose, take };
  return {
    isComplete() {
      const hasFront = checkField(front, pickedPicture(front) ? 'y' : '', [
        [Boolean, 'Please upload the document'],
      ]);
      return hasType(noType) && hasFront;
    },
    async send() {
      const first = await file(front);
      const hasBack = pickedPicture(back) !== undefined;
      const second = first && hasBack ? await file(back) : undefined;
      if (!first || (hasBack && !second)) return undefined;
      const documents = {
        File_Gen_ID: first.id,
        File_Gen_Date: writeDate(bankNow(), 'dd-MMM-yyyy'),
        File_Gen_Name: first.name,
        ...(second && { File_Gen_ID2: second.id, File_Gen_Name2: second.name }),
      };
      return { documents };
    },
  };
}

/** Whether the customer has ticked the `ContactDeclaration`. */
export function isDeclared(): boolean {
  return checkTerms(
    declaration,
    'To proceed, please declare that there is no change to your contact details.To view / change contact details registered with the bank, goto  My Profile->Update Personal Details',
  );
}

publish(fernlight.app, {
  chooseDocumentType: (): void => void current.value?.choose(),
  fileProof: ({ id }: Element): void => void current.value?.take(id),
});
