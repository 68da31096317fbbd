namespace Game;

// The window of the normal quests.
public sealed partial class Pop_Mission : PopUpPage
{
    public static Pop_Mission? instance => Only<Pop_Mission>.Live;

    protected override void Created()
    {
        Only<Pop_Mission>.Offer(this);
    }

    public void UpdatePage() { }
}
