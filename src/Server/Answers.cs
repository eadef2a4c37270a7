using Pawstead.Online;

namespace Pawstead.Server;

/// <summary>How each request is answered.</summary>
sealed class Answers : Dictionary<AccountRequest, Func<Request, string>>;
