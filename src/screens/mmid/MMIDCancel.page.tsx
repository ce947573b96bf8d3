import { MmidPage } from './MmidPage.tsx';

export default <MmidPage title="Cancel MMID" />;
