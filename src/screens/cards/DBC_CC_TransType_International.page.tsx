/*
 * Renders the shared channel limits page with its abroad flag set.
 */
import { ChannelLimits } from './ChannelLimits.tsx';

export default <ChannelLimits abroad />;
