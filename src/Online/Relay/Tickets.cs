using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Pawstead.Online;

/// <summary>
/// Who may come under which name. The account server gives a ticket for a character to its player alone, and rooms, chat and voice
/// ask for it. It holds until the next one is given for that character.
/// </summary>
public sealed class Tickets
{
    readonly ConcurrentDictionary<string, string> given = [];

    /// <summary>Who is in a guild or a couple at this moment, as the account server knows it. None for what is neither.</summary>
    public Func<string, IReadOnlyCollection<string>?> MembersOf { get; set; } = static _ => null;

    public string Give(string character) => given[character] = RandomNumberGenerator.GetHexString(32, lowercase: true);

    public bool Fits(string character, string ticket) => given.TryGetValue(character, out var own) && own == ticket;
}
