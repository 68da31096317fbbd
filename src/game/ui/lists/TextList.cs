namespace Game;

// A list of texts that begins with a greeting.
public sealed class TextList : Component
{
    const int Greeting = 10089;

    [Stored] public TextLines list;

    protected override void Started() => AddText();

    [Handler]
    public void AddText()
    {
        list.Add(Text(Greeting));
    }
}
