import { askPhone } from '../../../bridge/askPhone';
import { fernlight, publish } from '../../../runtime/namespace';
import { retrieve } from '../../../runtime/store';
import { callBank } from '../../../shell/callBank';
import { tell } from '../../../shell/question';
import type { Transfer } from './record';

interface Receipt {
  statusCode: string;
  /** Share the text, or download the picture. */
  Type: 'S' | 'D';
  ShareText?: string;
  DownloadResponse?: { filename: string; base64FileStr: string };
  error?: string;
  errorMessage?: string;
}

/** Shares or downloads the receipt of a transfer, which the bank writes. */
async function DownloadShareinitcall(
  type: Receipt['Type'],
  kind: 'W' | 'O' | 'M',
  transfer: Transfer & { bankName?: string },
  result: object,
): Promise<void> {
  const request = {
    Type: type,
    TranscationType: kind,
    OtherBankName: (kind === 'O' && retrieve('OTHERBANK')) || transfer.bankName,
    RequestTxnObj: transfer,
    Request3FResponse: result,
    Appversion: fernlight.plugin.getAppversion(),
  };
  const reply = await callBank<Receipt>('DownloadShareInit', request, { paint: true });
  if (!reply) return;
  if (reply.statusCode === '0') await handOver(reply);
  else if (reply.statusCode === '1' && reply.error) await tell('PLQ-INFO-001', reply.error);
  else if (reply.statusCode === '1' && reply.errorMessage) await tell('PLQ-ERROR', reply.errorMessage);
  else await tell('QZR-LOGIN-TECH');
}

async function handOver({ Type, ShareText, DownloadResponse: file }: Receipt): Promise<void> {
  if (Type === 'S') {
    await askPhone('nativeServiceExt', { action: 'native_shareText', textToShare: ShareText });
  } else if (file) {
    const { filename: fileName, base64FileStr: base64 } = file;
    const picture = { base64, extension: 'jpg', fileName, filePath: 'docs' };
    const { ok } = await askPhone('saveBase64ToPdf', picture);
    if (ok) await askPhone('openFile', { directory: 'docs', fileName: `${fileName}.jpg` });
  }
}

const app = { CommonFundTransfer: { DownloadShareinitcall } };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../../runtime/namespace' {
  interface App extends Published {}
}
