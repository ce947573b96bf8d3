import { MmidPage } from './MmidPage';

export default <MmidPage title="Your MMIDs" />;
