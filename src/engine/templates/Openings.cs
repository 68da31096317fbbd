using System.Collections.Generic;

namespace Engine;

/// The fields deep inside a template that its users may set on the outside.
public sealed class Openings : Component
{
    [Stored] internal List<Opening> Fields = [];

    internal string? Find(string name)
    {
        for (int i = Fields.Count - 1; i >= 0; i--) if (Fields[i].Name == name) return Fields[i].Target;
        return null;
    }
}

[Stored]
sealed class Opening
{
    public string Name = "", Target = "";
}
