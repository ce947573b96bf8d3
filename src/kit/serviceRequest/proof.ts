import { type Documents, type DocumentType, fetchDocumentTypes } from '../../bank/serviceRequests.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { askWorkflow } from '../../shell/documents/serviceRequests.ts';
import { uniqueFileName, uploadPicture } from '../../shell/documents/upload.ts';
import { ofPage } from '../../shell/leaving.ts';
import { tell } from '../../shell/question.ts';
import { checkTerms, fillField } from '../field/values.ts';
import { pick } from '../picker/picker.ts';
import { dropPicture, pickedPicture } from '../pictureField/pictureField.ts';
import { checkField, showFault } from '../rules/rules.ts';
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
  /** A step of the order, which keeps what the request says about the documents. */
  documents(): { documents: Documents };
}

/** A picture that the bank has. */
interface Filed {
  id: string;
  name: string;
}

/** The documents that prove a change, by the bank's name for it. They are the same for everybody. */
const knownTypes = new Map<string, DocumentType[]>();

/** The bank's names for the two sides. */
const sides: Record<string, string> = { [front]: 'Front', [back]: 'Back' };

/** The operations of the fields belong to the screen that is open. */
const current = ofPage<{
  choose(): Promise<void>;
  file(side: string): Promise<void>;
  mayFile(): boolean;
}>();

/** Makes the `ProofFields` of a page work. A screen makes one at every opening. */
export function defineProof({
  service,
  type,
  typesFor = service,
  noType = 'Please choose document type.',
}: ProofRules): DocumentProof {
  const chosenType = () => type ?? typedIn(documentType);
  const filed: Record<string, Filed | undefined> = {};

  const hasType = (text: string) => Boolean(type) || checkField(documentType, [Boolean, text]);

  async function choose(): Promise<void> {
    const types = await fetchTypes();
    if (!types) return;
    const show = ({ DOCTYPE: title }: DocumentType) => ({ title });
    const chosen = await pick({ title: 'Document type', from: types, show, search: 'Search documents' });
    if (!chosen || chosen.DOCTYPE === chosenType()) return;
    // The bank has the pictures as another document.
    for (const side of [front, back]) dropPicture(side);
    fillField(documentType, chosen.DOCTYPE);
  }

  async function fetchTypes(): Promise<DocumentType[] | undefined> {
    const serviceType = typeof typesFor === 'function' ? typesFor() : typesFor;
    if (knownTypes.has(serviceType)) return knownTypes.get(serviceType);
    const reply = await askWorkflow(fetchDocumentTypes, { fetchType: 'DOCTYPE', serviceType });
    if (reply) knownTypes.set(serviceType, reply.docType);
    return reply?.docType;
  }

  /**
   * Sends a new picture at once, as the phone's file may be another picture later. One that doesn't arrive is no proof.
   */
  async function file(side: string): Promise<void> {
    filed[side] = undefined;
    const picture = pickedPicture(side);
    if (!picture) return;
    const fileName = uniqueFileName(service, sides[side]);
    if (!fileName) await tell('QZR-LOGIN-TECH');
    const { filePath } = picture;
    const answer =
      fileName && (await uploadPicture({ fileName, filePath, docType: chosenType(), serviceName: service }));
    if (answer) filed[side] = { id: answer.data, name: `${fileName}.jpg` };
    else dropPicture(side);
  }

  const mayFile = () => hasType('Please choose the document type to upload image.');
  current.value = { choose, file, mayFile };
  return {
    isComplete() {
      const hasFront = filed[front] !== undefined;
      showFault(front, !hasFront && 'Please upload the document');
      return hasType(noType) && hasFront;
    },
    documents() {
      const { [front]: first, [back]: second } = filed;
      const documents = {
        File_Gen_ID: first!.id,
        File_Gen_Date: writeDate(bankNow(), 'dd-MMM-yyyy'),
        File_Gen_Name: first!.name,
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
  fileProof: ({ id }: Element): void => void current.value?.file(id),
  mayFileProof: (): boolean => Boolean(current.value?.mayFile()),
});
