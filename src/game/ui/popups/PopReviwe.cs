namespace Game;

// Asks the player what he thinks of the game. The counter on the server decides when he is asked again.
public sealed class PopReviwe : PopUpPage
{
    const int Later = 4, Bad = 11, Good = 12;      // the counter after each answer; until "later", every visit counts one

    static int Count => Me.popup_count;

    public override void ClosePopUp()
    {
        base.ClosePopUp();
        CallAction();
    }

    [Handler]
    public void Click_Later()
    {
        ClosePopUp();
        if (Count < Later) Save(1);
    }

    [Handler]
    public void Click_BAD()
    {
        ClosePopUp();
        Save(Bad - Count);
    }

    [Handler]
    public void Click_Good()
    {
        App.OpenPage(Settings.Get("StorePage"));
        ClosePopUp();
        Save(Good - Count);
    }

    static void Save(int cnt)
    {
        if (cnt > 0) Data.Save_Review_Count(cnt);
    }
}
