/*
 * Gives the leading byte of voice messages, so reordering members changes the protocol.
 */
namespace Pawstead.Online;

enum VoiceAsk : byte { Time, Join = 2, Group, Speech }

enum VoiceTell : byte { Time, Welcome, Joined, SpeakerCame, SpeakerWent, Speech }
