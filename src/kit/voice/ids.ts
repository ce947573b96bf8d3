/**
 * Element ids of VoiceSheet; voice.ts writes to the state and timer.
 */
export const voiceSheet = 'voice_sheet';
export const voiceText = 'voice_text';
export const voiceState = 'voice_state';
export const voiceTimer = 'voice_timer';
