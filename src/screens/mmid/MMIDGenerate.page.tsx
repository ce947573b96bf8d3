import { MmidPage } from './MmidPage.tsx';

export default <MmidPage title="Your MMIDs" />;
