import { MmidPage } from './MmidPage';

export default <MmidPage title="View MMID" />;
