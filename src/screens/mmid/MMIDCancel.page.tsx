import { MmidPage } from './MmidPage';

export default <MmidPage title="Cancel MMID" />;
