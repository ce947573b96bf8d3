/*
 * Calls the utilities for mail, map, SMS and camera on elements added to a live page, and compares
 * the requests they build with the definitions given for those elements. Recorders replace the
 * plugin's operations, so the requests end in an array instead of going to the phone. That array
 * and the widths of two images are returned from the page and checked outside it.
 */
import { expect, test } from '../desk.ts';

test("a page's controls hand the phone what the screen's definition names", async ({ openApp }) => {
  const page = await openApp();
  const sent = await page.evaluate(() => {
    const { data, plugin, util } = fernlight;
    document.body.insertAdjacentHTML(
      'beforeend',
      `<i id="post"></i><i id="far"></i><i id="text"></i><input id="number" value="98450">
       <div style="width: 200px">
         <img id="small" style="display: block; width: 28px; height: 30px">
         <img id="tall" style="display: block; width: 28px; height: 31px">
       </div><i id="shoot1"></i><i id="shoot2"></i>`,
    );
    // The keys must equal the ids of the elements inserted above, since a control's definition is
    // found by its id.
    Object.assign(data.scrmetadata.elmsmap, {
      post: {
        internal: 'Y',
        interfaceid: 'Advice',
        recvalue: 'fixed',
        rechtmlid: 'number',
        subvalue: 'Hello',
      },
      far: { latinode: 'place', latielement: 'lat', longelement: 'long', locelement: 'name' },
      text: { htmlid: 'number', defaultvalue: '1' },
      shoot1: { htmlid: 'small' },
      shoot2: { defaultvalue: 'tall' },
    });
    const record = (name: string) => ({ name, lat: 1, long: 2 });
    Object.assign(data, {
      buildScreen: () => {},
      // Two records lead to two markers, A and B, in the order of their index.
      getNoOfRecs: () => 2,
      getDataPointer: (_node: string, index: number) => [record('A'), record('B')][index],
    });
    const requests: Record<string, unknown>[] = [];
    const keep = (request: Record<string, unknown>) => requests.push(request);
    Object.assign(plugin, { mail: keep, loadMap: keep, smsSend: keep, camera: keep });
    const control = (id: string) => document.getElementById(id) as HTMLElement;
    util.mail(control('post'));
    util.map(control('far'));
    util.sms(control('text'));
    util.camera(control('shoot1'));
    util.camera(control('shoot2'));
    return { requests, widths: ['small', 'tall'].map((id) => control(id).offsetWidth) };
  });
  const [mail, map, sms] = sent.requests;
  // The recipient is the value of the input that rechtmlid names, not the 'fixed' of recvalue, and
  // the interface's name gains "_Req".
  expect(mail).toMatchObject({ interfaceID: 'Advice_Req', recipientMailId: '98450', subject: 'Hello' });
  expect(map.markerInfo).toEqual([
    { locationName: 'A', locationLatitude: 1, locationLongitude: 2 },
    { locationName: 'B', locationLatitude: 1, locationLongitude: 2 },
  ]);
  expect(sms).toMatchObject({ phoneNo: '98450', type: 'UI' });
  // The image 30 pixels high is widened to its 200 pixel parent, while the one 31 pixels high
  // keeps its 28.
  expect(sent.widths).toEqual([200, 28]);
});
