/*
 * Renders the shared channel limits page without its abroad flag.
 */
import { ChannelLimits } from './ChannelLimits';

export default <ChannelLimits />;
