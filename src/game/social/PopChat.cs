/*
 * Makes the first chat page created reachable through instance until first equals null again, as
 * after a reset; SetChattingMsg here ignores its line.
 */
namespace Game;

// The chat with all its channels.
public sealed partial class PopChat : PopUpPage
{
    static PopChat? first;
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static PopChat? instance => first == null ? null : first;

    [Stored] public Label? uiNotice;

    protected override void Created()
    {
        if (first == null) first = this;
    }

    public void SetChattingMsg(int type, string id, string text, int level, long profileid) { }
}
