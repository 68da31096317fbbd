/*
 * Makes the cells of a mail page through its grid and keeps them in uis. A new cell starts hidden,
 * and Reposition lays the grid out.
 */
namespace Game;

// The cells of one page of mail.
public sealed class CreateMail : Component
{
    [Stored] public ScrollArea? scrollview;     // none where a page fits without it
    [Stored] public LobbyGrid lobbygrid;

    public readonly List<MailItem> uis = [];

    public void AddUi()
    {
        var made = lobbygrid.AddItem();
        if (made == null) return;
        var cell = made.Get<MailItem>();
        // Dropped before it is counted, so that uiindex stays equal to the place in uis.
        if (cell == null)
        {
            made.Destroy();
            return;
        }
        (made.Active, cell.uiindex) = (false, uis.Count);
        uis.Add(cell);
    }

    public void Reposition() => lobbygrid.Object.Get<Grid>()!.Reposition();

    public void ScrollToStart()
    {
        if (scrollview != null) scrollview.ResetPosition();
    }
}
