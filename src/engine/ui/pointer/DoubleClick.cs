namespace Engine;

/// A double click acts once. Its second half counts only on the widget that the first one met, as on an arrow or a stepper;
/// never on the window, the page or the next row that the first has brought under the pointer.
public static class DoubleClick
{
    static TouchArea? first;
    static bool spent;
    static readonly bool reset = Statics.OnReset(() => Begin(null));

    /// The last click has done what should not be done twice, though the same widget may still be there.
    public static void Spend() => spent = true;

    internal static void Begin(TouchArea? area) => (first, spent) = (area, false);

    internal static bool Counts(TouchArea? second) => !spent && second == first;
}
