namespace Game;

// On a field of a data record: what its value names. The content build looks it up.
// A type of record stands for keys of its table, and on a text field for item codes.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ReferAttribute(Type to) : Attribute
{
    public Type To => to;
}
