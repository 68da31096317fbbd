namespace Game;

// The emblem and the name of somebody's clan; hidden when he has none.
public sealed class ClanBadge : Component
{
    [Stored] public Sprite clanMark1, clanMark2;
    [Stored] public Label clanName;

    public void Show(string name, string mark)
    {
        Object.Active = name != "";
        if (name == "") return;
        clanName.Text = name;
        UIUtil.SetClanMarkIcon(mark, clanMark1, clanMark2);
    }
}
