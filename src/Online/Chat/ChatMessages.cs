namespace Pawstead.Online;

enum ChatAsk : byte { Time, Subscribe = 2, Publish, Whisper, Befriend }

enum ChatTell : byte { Time, Welcome, Said, Whispered, Presence }
