using System;
using Game;

namespace Servers;

/// Ends a call with an error code; nothing of what it has done remains.
public sealed class Refusal(eErrorCode code, string word = "") : Exception
{
    public eErrorCode Code => code;
    /// The word that a player may not use.
    public string Word => word;
}
