namespace Game;

// A list of the board. It is read anew whenever it is shown, and says that it is empty only when that is known.
public abstract class ClanBoardTab : Component
{
    [Stored] public Listing list;

    readonly Errand errand = ClanUtil.NewErrand();

    protected abstract System.Collections.IList Rows { get; }

    // When the board opens.
    public abstract void Init();
    public abstract void RefreshUI();
    protected abstract Steps Request();

    [Handler] public void OnClick_Tab() => errand.Start(Load());

    Steps Load()
    {
        Rows.Clear();
        RefreshUI();
        list.empty.Active = false;
        yield return Wait.For(Request());
        RefreshUI();
    }
}
