using System;

namespace Engine;

/// How lists are sorted for the player's eye.
public static class TextOrder
{
    /// Names without regard to case, by code point: Latin, Cyrillic and Hangul each come in their own order.
    public static readonly StringComparer Names = StringComparer.OrdinalIgnoreCase;
}
