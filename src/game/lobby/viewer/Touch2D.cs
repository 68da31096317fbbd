using System.Numerics;

namespace Game;

// An area in which a drag turns the lobby's soldier.
public sealed class Touch2D : Component, IDragged, IPressed
{
    const float HeightShare = .8f;

    public static Touch2D? instance => Only<Touch2D>.Live;

    [Stored] public bool bTouchAll;     // it covers the screen, but for the bars above and below
    public bool bPressed;

    protected override void Created() => Only<Touch2D>.Offer(this);

    protected override void Started()
    {
        if (bTouchAll && Object.Get<TouchArea>() is TouchArea area && UIRoot.Of(Object) is UIRoot root)
            area.Size = new(root.manualWidth, HeightShare * root.manualHeight);
    }

    public void OnPress(bool pressed) => bPressed = pressed;

    public void OnDrag(Vector2 delta)
    {
        if (LobbyUI.instance != null) Lobby.RotateLobbyCharacter(delta);
    }
}
