namespace Game;

// An effect, by the name of its component, and the lowest quality that has it.
[Stored]
public sealed class PostEffectOption
{
    public string postEffectName = "";
    public eGraphicQuality quality;
}
