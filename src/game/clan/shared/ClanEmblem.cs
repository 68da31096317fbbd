namespace Game;

// A clan's emblem: its ground, and a sign on it whose shadow keeps it readable in the ground's own colour.
public sealed class ClanEmblem : Component
{
    [Stored] public Sprite mark1, mark2;
    [Stored] Sprite shadow, rim;

    public void Show(ClanMarkInfo emblem)
    {
        UIUtil.SetClanMarkIcon(emblem.ConvertToString(), mark1, mark2);
        shadow.SpriteName = mark2.SpriteName;
        rim.SpriteName = ClanUtil.GetRimSprite(emblem[eClanMarkType.Mark1]);
    }
}
