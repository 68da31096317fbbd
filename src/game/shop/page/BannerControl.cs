using System.Numerics;

namespace Game;

// A strip on the lobby's first page that shows, one after the other, what the player's next step will open.
public sealed class BannerControl : Component
{
    const int LastStepWithNext = 48;
    const float RestSeconds = 3, PagesPerSecond = 2, UsualFrame = 1 / 60f, RestingEdge = 3, TurningEdge = 60;

    [Stored] public Panel scrollView;
    [Stored] public LobbyGrid lobbyGrid;
    [Stored] public SceneObject LobbyObj;       // pages turn only while this is shown

    public readonly List<SceneObject> listItem = [];

    public void Init()
    {
        if (Me.UserUnlockIndex > LastStepWithNext) return;
        StopAll();
        foreach (var item in listItem) item.Active = false;      // they are there until the frame ends
        lobbyGrid.DeleteAllChild();
        listItem.Clear();

        var coming = UnlockPop_Control.Choose(Me.UserUnlockIndex, XML_TYPE.Mission);
        foreach (var row in coming.FindAll(row => row.StartIndex == coming[0].Index))
        {
            var item = lobbyGrid.AddItem()!;
            item.Get<UnlockItem>()!.SetItem(row);
            listItem.Add(item);
        }
        OriPosSet();
        if (listItem.Count > 1 && LobbyObj.ActiveInTree) Run(TurnPage());
    }

    public void OriPosSet() => Place(0);

    // After the last page the first is there at once.
    public Steps TurnPage()
    {
        while (true)
        {
            for (int page = 1; page < listItem.Count; page++)
            {
                yield return Wait.Seconds(RestSeconds);
                for (float at = page - 1; at < page; at += PagesPerSecond * (Clock.Delta > 0 ? Clock.Delta : UsualFrame))
                {
                    Place(at);
                    yield return Wait.Frame;
                }
                Place(page);
            }
            yield return Wait.Seconds(RestSeconds);
            OriPosSet();
        }
    }

    // While a page turns, both ends of the strip fade; one that rests is whole.
    void Place(float page)
    {
        float between = page - MathF.Floor(page);
        scrollView.Softness = new(RestingEdge + TurningEdge * MathF.Min(1, 8 * between * (1 - between)), 0);
        for (int i = 0; i < listItem.Count; i++) listItem[i].LocalPosition = new Vector3((i - page) * scrollView.BaseClip.Size.X, 0, 0);
    }
}
