namespace Game;

// On a table type: its label in the menu of an editing tool, and where the network ids of such tables begin.
[AttributeUsage(AttributeTargets.Class)]
public sealed class FactoryMenu(string label, int idBase) : Attribute
{
    public string menuItem => label;
    public int netpackageidbase => idBase;
}
