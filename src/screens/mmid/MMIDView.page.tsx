import { MmidPage } from './MmidPage.tsx';

export default <MmidPage title="View MMID" />;
