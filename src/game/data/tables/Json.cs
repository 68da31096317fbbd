namespace Game;

// JSON texts as they are exchanged with platform services.
public static class Json
{
    // The members of an object; none when the text is no object.
    public static Dictionary<string, JsonTree> Read(string? text)
    {
        var members = new Dictionary<string, JsonTree>();
        if (JsonTree.Read(text, out var tree)) foreach (var (name, value) in tree.Members) members[name] = value;
        return members;
    }

    public static string Write(object? value) => JsonRecord.Write(value);
}
