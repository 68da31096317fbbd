/*
 * Makes the first window created reachable through instance; a later one does not take its place
 * while it lives.
 */
namespace Game;

// The window of the normal quests.
public sealed partial class Pop_Mission : PopUpPage
{
    static Pop_Mission? first;
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static Pop_Mission? instance => first == null ? null : first;

    protected override void Created()
    {
        if (first == null) first = this;
    }

    public void UpdatePage() { }
}
