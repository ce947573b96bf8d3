import { TagHome } from './TagHome.tsx';

export default <TagHome home={false} />;
