namespace Game;

// The chat with all its channels.
public sealed partial class PopChat : PopUpPage
{
    public static PopChat? instance => Only<PopChat>.Live;

    [Stored] public Label? uiNotice;

    protected override void Created()
    {
        Only<PopChat>.Offer(this);
    }

    public void SetChattingMsg(int type, string id, string text, int level, long profileid) { }
}
