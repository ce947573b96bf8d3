/*
 * Shows the toll tag home page as it is after login.
 */
import { TagHome } from './TagHome';

export default <TagHome />;
