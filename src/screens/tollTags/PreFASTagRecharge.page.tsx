/*
 * Shows the shared recharge page in its variant before login.
 */
import { TagRechargePage } from './TagRechargePage.tsx';

export default <TagRechargePage beforeLogin />;
