namespace Game;

// How much a computer-controlled character wants to fight those whose object has this tag.
[Stored]
public sealed class TargetPriority
{
    public string strTag = "";
    public float fPriority = 1;

    public TargetPriority() { }
    public TargetPriority(string tag, float value = 1) => (strTag, fPriority) = (tag, value);
}
