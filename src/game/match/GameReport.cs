namespace Game;

// What a participant has achieved in a match.
public sealed partial class GameReport
{
    const int Kinds = 9;

    readonly float[] values = new float[Kinds];

    public void Init() => Array.Clear(values);
}
