/*
 * Shows the toll tag home page as it is before login.
 */
import { TagHome } from './TagHome.tsx';

export default <TagHome beforeLogin />;
