namespace Engine;

/// Something that a clip tells when it is played: calls the handler of that name on the components of the animated object.
/// The time is a part of the clip's length, 0 to 1.
public readonly record struct ClipEvent(float Time, string Operation, object? Value = null);
