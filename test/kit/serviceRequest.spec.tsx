/*
 * Checks requests to the bank that need documents, a declaration, the MPIN or an OTP of their own.
 * openRequest builds a screen whose order flow leads from the form through the documents and the
 * confirmation to raiseRequest. openWithOtp builds one that asks for an OTP and keeps the outcomes
 * in fernlight.app.seen. The tests drive these screens like a customer, order faults from the bank
 * just before the step that should meet them, and compare the requests recorded by requestsTo.
 */
import type { Page } from '@playwright/test';
import { Button } from '../../src/kit/button/Button.tsx';
import { Field } from '../../src/kit/field/Field.tsx';
import { OrderScreen } from '../../src/kit/order/OrderScreen.tsx';
import { OtpSheet } from '../../src/kit/otpSheet/OtpSheet.tsx';
import { Screen } from '../../src/kit/page/Screen.tsx';
import { ContactDeclaration, ProofFields } from '../../src/kit/serviceRequest/ProofFields.tsx';
import type * as demographics from '../../src/shell/users/demographics.ts';
import { demoUser, expect, requestsTo, test } from '../desk.ts';
import { addPicture, choosePicture, enterOtp, gallery, logIn, onScreen, read, tap, tick } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

async function openRequest(page: Page): Promise<void> {
  // The flow takes its steps in the order of the list. The second one yields false while the proof
  // is incomplete, and otherwise the order's data, here { name: 'Asha' }. From that data, rows
  // makes the line to confirm and parameters makes FirstName, so a field added to the form has to
  // be returned there too.
  await addScreen(page, 'NewName', {
    body: (
      <OrderScreen title="New name" terms={<ContactDeclaration />}>
        <Field id="name" label="Name" />
        <ProofFields />
      </OrderScreen>
    ),
    script: `{
      const { orderFlow } = loader.modules['./src/kit/order/order.ts'];
      const { defineProof, isDeclared } = loader.modules['./src/kit/serviceRequest/proof.ts'];
      const { raiseRequest } = loader.modules['./src/kit/serviceRequest/request.ts'];
      const proof = defineProof({ service: 'NAME_UPDATE', typesFor: 'NAME_CHANGE' });
      const flow = orderFlow({
        steps: [
          'form',
          () => proof.isComplete() && { name: document.getElementById('name').value },
          proof.documents,
          'confirm',
          isDeclared,
          raiseRequest({ service: 'NAME_UPDATE', step: 'SXE', parameters: ({ name }) => ({ FirstName: name }) }),
          (_order, { reference }) => { fernlight.app.common.displaySRMsg('Name', reference); },
        ],
        rows: ({ name }) => [['Name', name]],
        exit: {},
      });
      Object.assign(fernlight.app, { proceed: flow.proceed, leave: flow.leave, restart: flow.restart });
      backPressed = flow.backPressed;
    }`,
  });
  // The customer's details are asked for before the screen opens. If latest() returns a promise,
  // evaluate waits for it.
  await page.evaluate(() =>
    (loader.modules['./src/shell/users/demographics.ts'] as typeof demographics).customer.latest(),
  );
  await launch(page, 'NewName', 9);
  await page.getByLabel('Name', { exact: true }).fill('Asha');
}

test('a request is sent with the documents that have reached the bank, and appears on the list', async ({
  openApp,
  desk,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const uploads = requestsTo(page, 'DMS_DocUploadAPI');
  const requests = requestsTo(page, 'ServiceReqTwofactorAuth');
  await logIn(page);
  await openRequest(page);
  // Nothing has been chosen yet, so both complaints must appear together, not one per attempt.
  await tap(page, 'Proceed');
  await expect(page.getByRole('alert')).toHaveText([
    'Please choose document type.',
    'Please upload the document',
  ]);

  const [front, back] = ['Front of the document', 'Back of the document (optional)'];
  const shown = (side: string) => page.getByRole('img', { name: side });
  const chooseType = async (type: string) => {
    await page.getByLabel('Document type').click();
    await tap(page, type);
  };
  // Without a type the picture can't be filed, so a tap on the gallery explains that and comes
  // before any upload.
  await gallery(page, back).click();
  await expect(page.getByText('Please choose the document type to upload image.')).toBeVisible();
  await chooseType('Passport');
  // A picture that never arrives doesn't stay.
  desk.bank.orderFault(testId, 'DMS_DocUploadAPI', 'unreachable');
  await choosePicture(page, gallery(page, front));
  await read(page, /connect/);
  // The failed upload must take its preview away as well. A picture left on the screen would look
  // like one that the bank has.
  await expect(shown(front)).toBeHidden();
  await addPicture(page, front);
  // It was another document.
  await chooseType('Driving licence');
  await read(page, 'Your document was sent as Passport. Please add it again as Driving licence.');
  await expect(shown(front)).toBeHidden();
  await addPicture(page, front);
  await addPicture(page, back);
  await tap(page, 'Proceed');
  // Without the tick, isDeclared stops the flow before the MPIN is asked for. The customer stays
  // on the confirmation and can simply confirm again.
  await tap(page, 'Confirm');
  await expect(page.getByRole('alert')).toContainText('To proceed, please declare');
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Confirm');
  await page.locator('#mpinVAL1').pressSequentially('2468');
  await read(page, /^Your request for Name update with Ref no: SR\d+ is submitted/, 'Yes');
  await expect(page.getByRole('button', { name: 'Name Update' })).toBeVisible();
  // The list also holds the earlier upload as Passport. The last two are the front and the back as
  // they were added after the change of type, in that order.
  const [filed, filedBack] = uploads.slice(-2).map(({ appReq }) => appReq);
  for (const picture of [filed, filedBack])
    expect(picture).toMatchObject({ DocType: 'Driving licence', ServiceReqName: 'NAME_UPDATE' });
  // Comparing the whole list also proves that one request went out, although Confirm was tapped
  // twice. The documents are named by the ids built from their file names, and the optional back
  // adds its own two fields but no second date.
  expect(requests).toEqual([
    {
      twoFactorAuthReq: {
        PinNo: '2468',
        Request: {
          Parameters: {
            FirstName: 'Asha',
            File_Gen_ID: `DOC-${filed.FileName}`,
            File_Gen_Date: expect.stringMatching(/^\d\d-[A-Z][a-z]{2}-\d{4}$/),
            File_Gen_Name: filed.FileName,
            File_Gen_ID2: `DOC-${filedBack.FileName}`,
            File_Gen_Name2: filedBack.FileName,
          },
          BranchCode: '0123',
          srxfnxds: 'SXE',
          ServiceName: 'NAME_UPDATE',
        },
      },
    },
  ]);
});

test('when the answer to a request is lost, customers are led to their requests', async ({ openApp, desk }, {
  testId,
}) => {
  const page = await openApp({ users: demoUser });
  await logIn(page);
  await openRequest(page);
  await page.getByLabel('Document type').click();
  await tap(page, 'Passport');
  await choosePicture(page, gallery(page, 'Front of the document'));
  await tap(page, 'Proceed');
  await tick(page.getByRole('checkbox'));
  await tap(page, 'Confirm');
  // The fault is ordered after the document has been uploaded and just before the MPIN, so it is
  // the request itself that gets no answer.
  desk.bank.orderFault(testId, 'ServiceReqTwofactorAuth', 'silence');
  await page.locator('#mpinVAL1').pressSequentially('2468');
  await read(page, /your requests/);
  // The request is on the list although its answer was lost. That is why customers are sent there
  // to look instead of being invited to send it again.
  await expect(page.getByRole('button', { name: 'Name Update' })).toBeVisible();
});

/** Opens a screen that asks for the OTP of a request. The outcome is in `fernlight.app.seen`. */
async function openWithOtp(page: Page, kind = 'request'): Promise<void> {
  // The kind is written into the script as text and is fixed when the script runs, while the
  // service comes from the tapped button. An entry is added to seen when an asking ends, so an
  // open sheet leaves no trace there yet.
  await addScreen(page, 'Ask', {
    body: (
      <Screen title="Ask">
        <Button run="askForOtp" with={['PAN_UPDATE']}>
          Continue
        </Button>
        <Button run="askForOtp" with={['DOB_UPDATE']}>
          Birth date
        </Button>
        <OtpSheet />
      </Screen>
    ),
    script: `{
      const { defineRequestOtp } = loader.modules['./src/kit/serviceRequest/requestOtp.ts'];
      const ask = defineRequestOtp('${kind}');
      fernlight.app.seen = [];
      fernlight.app.askForOtp = async (service) => fernlight.app.seen.push(await ask(service));
    }`,
  });
  await launch(page, 'Ask', 9);
}

test('a service request comes after its OTP, which can be sent three times before the customer begins again', async ({
  desk,
  openApp,
}, { testId }) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'PostLoginWorkflowWrapper');
  const seen = () => page.evaluate(() => fernlight.app.seen);
  await logIn(page);
  await openWithOtp(page);
  await tap(page, 'Continue');
  await enterOtp(page, '00000000');
  await read(page, 'Incorrect OTP. Please try again.');
  await tap(page, 'Close');
  await tap(page, 'Continue');
  const field = page.getByLabel('OTP', { exact: true });
  await expect(field).toBeVisible();
  // One request sent the OTP and the other checked the wrong code. Opening the sheet again sent
  // nothing, because the first OTP still counts.
  expect(sent).toHaveLength(2);
  const resend = () => page.evaluate(() => fernlight.app.resendOtp());
  // One that can't be sent doesn't count, and leaves the previous one valid.
  desk.bank.orderFault(testId, 'PostLoginWorkflowWrapper', 'unreachable');
  // This call isn't awaited, since the message about the failed connection has to be read first.
  void resend();
  await read(page, /connect/);
  await expect(field).toBeVisible();
  // The first OTP and these two make three. After that a wrong code no longer invites another try
  // but ends the asking and closes the sheet.
  for (const _resend of [1, 2]) await resend();
  await enterOtp(page, '00000000');
  await read(page, 'Maximum number of OTP validation exceeded.Operation has been cancelled.');
  await expect(field).toBeHidden();
  // The customer can begin again.
  await tap(page, 'Continue');
  await enterOtp(page, '00000000');
  await read(page, 'Incorrect OTP. Please try again.');
  await tap(page, 'Close');
  // The three entries are the asking that was closed, the one that ran out of attempts and the new
  // one that was closed again.
  await expect.poll(() => seen()).toEqual([false, false, false]);

  // An asking for the other service comes in between, so that anything left over from it would
  // show in the last request, which must name PAN_UPDATE.
  await tap(page, 'Birth date');
  await enterOtp(page, '00000000');
  await read(page, 'Incorrect OTP. Please try again.');
  await tap(page, 'Close');
  await launch(page, 'LandingPage', 10);
  await expect(page.locator('#scr_LandingPage_main')).toBeVisible();
  await launch(page, 'Ask', 9);
  await tap(page, 'Continue');
  await enterOtp(page);
  // The false from the birth date is gone, because the script starts with an empty list when the
  // screen is opened again.
  await expect.poll(seen).toEqual([true]);
  const [{ UniqueTXNID }] = sent.slice(-1);
  expect(UniqueTXNID).toEqual(expect.any(String));
  // The last request is the one that checks the code, not the one that sent it.
  expect(sent.at(-1)).toMatchObject({
    Request: { OTP_Service: 'Authentication', mobileNo: '+91 9845012345', ServiceName: 'PAN_UPDATE' },
    newapp: 'Y',
    srxfnxds: 'SXE_RXT_OXP_VXN',
    TXN_Module_Alias: 'UPDATE_PERSONAL_DETAILS_PAN',
  });
});

test('an OTP that is judged after the customer has gone on changes nothing about the next one', async ({
  openApp,
}) => {
  const page = await openApp();
  const body = (
    <Screen title="Ask">
      <OtpSheet />
    </Screen>
  );
  // In place of the bank, send numbers the OTPs and check returns a promise that stays open until
  // the test calls judge. This lets the test give its verdict long after the customer has left the
  // screen.
  const script = `{
    const { defineOtp } = loader.modules['./src/kit/otpSheet/otp.ts'];
    fernlight.app.seen = [];
    fernlight.app.sent = 0;
    const otp = defineOtp({
      about: () => '',
      send: async () => 'OTP ' + (fernlight.app.sent += 1),
      check: () => new Promise((judge) => { fernlight.app.judge = judge; }),
    });
    fernlight.app.askForOtp = async () => {
      const isAccepted = await otp.ask();
      fernlight.app.seen.push(isAccepted);
    };
  }`;
  for (const id of ['Ask', 'Other']) await addScreen(page, id, { body, script });
  const ask = () => page.evaluate(() => void fernlight.app.askForOtp());
  // Both verdicts are tried, since one could disturb the next asking by a message to try again and
  // the other by accepting it.
  for (const verdict of ['again', 'accepted']) {
    await launch(page, 'Ask', 9);
    await onScreen(page, 'Ask');
    await ask();
    await enterOtp(page, '12345678');
    await launch(page, 'Other', 9);
    await onScreen(page, 'Other');
    await ask();
    await tap(page, 'Close');
    // Nothing was entered on the second screen, so judge still belongs to the code that was
    // entered on the first.
    await page.evaluate((said) => fernlight.app.judge(said), verdict);
    // The asking that was left behind and the one that was closed both end in false, even when the
    // late verdict is 'accepted'.
    await expect.poll(() => page.evaluate(() => fernlight.app.seen)).toEqual([false, false]);
    await expect(page.locator('dialog[open]')).toHaveCount(0);
    await ask();
    // The script of the second screen counts from 0, so its first asking sent OTP 1. Seeing that
    // number again shows that the late verdict has not used up or replaced this OTP.
    await expect(page.getByText('OTP 1')).toBeVisible();
  }
});

test('a number that is only shown has an OTP of its own kind, whatever was asked for before', async ({
  openApp,
}) => {
  const page = await openApp({ users: demoUser });
  const sent = requestsTo(page, 'PostLoginWorkflowWrapper');
  await logIn(page);
  // The kind with AadharDisplay comes first. Should the mark stick, the next two rounds would
  // carry it as well, where undefined is expected.
  for (const [kind, code, AadharDisplay] of [
    ['profileNumber', 'CXN_OXP_GXN', 'Y'],
    ['reKycNumber', 'CXN_OXP_GXN', undefined],
    ['request', 'SXE_RXT_OXP_GXN', undefined],
  ] as const) {
    await openWithOtp(page, kind);
    await tap(page, 'Continue');
    // No code is entered, so the last recorded request is the one that sent the OTP.
    await tap(page, 'Close');
    expect([sent.at(-1)!.srxfnxds, sent.at(-1)!.AadharDisplay]).toEqual([code, AadharDisplay]);
    // Leaving the screen lets the next round open it anew, with the script for its own kind.
    await launch(page, 'LandingPage', 10);
    await onScreen(page, 'LandingPage');
  }
});
