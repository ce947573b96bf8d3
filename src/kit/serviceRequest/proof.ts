import { type Documents, type DocumentType, fetchDocumentTypes } from '../../bank/serviceRequests.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { askWorkflow } from '../../shell/documents/serviceRequests.ts';
import { uploadPicture } from '../../shell/documents/upload.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { tell } from '../../shell/question.ts';
import { checkTerms, fillField } from '../field/values.ts';
import { pick } from '../picker/picker.ts';
import { definePictureUpload, dropPicture } from '../pictureField/pictureField.ts';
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

/** The documents that prove a change, by the bank's name for it. They are the same for everybody. */
const knownTypes = new Map<string, DocumentType[]>();

/** The bank's names for the two sides. */
const sides: Record<string, string> = { [front]: 'Front', [back]: 'Back' };

const chooseType = ofPage<() => Promise<void>>();

/** Makes the `ProofFields` of a page work. A screen makes one at every opening. */
export function defineProof({
  service,
  type,
  typesFor = service,
  noType = 'Please choose document type.',
}: ProofRules): DocumentProof {
  const chosenType = () => type ?? typedIn(documentType);

  const hasType = (text: string) => Boolean(type) || checkField(documentType, [Boolean, text]);

  async function choose(): Promise<void> {
    const types = await fetchTypes();
    if (!types) return;
    const show = ({ DOCTYPE: title }: DocumentType) => ({ title });
    const chosen = await pick({ title: 'Document type', from: types, show, search: 'Search documents' });
    const former = chosenType();
    if (!chosen || chosen.DOCTYPE === former) return;
    fillField(documentType, chosen.DOCTYPE);
    const sent = [front, back].filter(filed);
    sent.forEach(dropPicture);
    if (sent.length > 0)
      await tell(
        'PLQ-INFORMATION',
        `Your document was sent as ${former}. Please add it again as ${chosen.DOCTYPE}.`,
      );
  }

  async function fetchTypes(): Promise<DocumentType[] | undefined> {
    const serviceType = typeof typesFor === 'function' ? typesFor() : typesFor;
    if (knownTypes.has(serviceType)) return knownTypes.get(serviceType);
    const reply = await askWorkflow(fetchDocumentTypes, { fetchType: 'DOCTYPE', serviceType });
    if (reply) knownTypes.set(serviceType, reply.docType);
    return reply?.docType;
  }

  const filed = definePictureUpload({
    mayChoose: () => hasType('Please choose the document type to upload image.'),
    send: (id, { filePath }) =>
      uploadPicture({ filePath, docType: chosenType(), serviceName: service, side: sides[id] }),
  });

  chooseType.value = choose;
  return {
    isComplete() {
      const hasFront = filed(front) !== undefined;
      showFault(front, !hasFront && 'Please upload the document');
      return hasType(noType) && hasFront;
    },
    documents() {
      const [first, second] = [front, back].map(filed);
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

export const chooseDocumentType = (): void => void chooseType.value?.();

publish(fernlight.app, { chooseDocumentType });
