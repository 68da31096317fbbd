namespace Servers;

/// Something that a player has just been given.
public readonly record struct Gift(long Isn, string Code, string Type, int Count, int Grade = 0);
