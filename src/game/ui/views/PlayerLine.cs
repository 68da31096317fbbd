namespace Game;

// Who somebody is, in a list of friends, members or rankings. It fills the widgets that its template has.
public sealed class PlayerLine : Component
{
    [Stored] public Sprite? faceIcon, rankIcon, subRankIcon;
    [Stored] public Label? nickname, level;
    [Stored] public SceneObject? vip;
    [Stored] public Label? vipLevel;
    [Stored] public Sprite? clanMark1, clanMark2;
    [Stored] public Label? clanName;

    public void Show(stFriendInfo friend) =>
        Show(friend.nick, QZManager.GetLevelFromExp(EExpType.User, friend.exp), friend.itemcode, friend.vip_level, friend.clanName,
            friend.clanMark);

    // The character is an item code; an unknown one has the recruit's face.
    public void Show(string name, int onLevel, string character, int vipRank = 0, string clan = "", string clanMark = "")
    {
        nickname.Show(name);
        level.Show($"{Text(22125)} {onLevel}");
        faceIcon.Show(UIUtil.GetCharIcon(character, "Slot"));
        rankIcon.Show(UIUtil.GetCurrRankIcon(onLevel, "S_"));
        subRankIcon.Show(UIUtil.GetCurrSubRankIcon(onLevel));
        vip.Show(vipRank > 0);
        vipLevel.Show("VIP " + vipRank);
        ShowClan(clan, clanMark);
    }

    public void ShowClan(string clan, string mark)
    {
        clanName.Show(clan);
        clanMark1.Show("");
        clanMark2.Show("");
        if (clan != "" && clanMark1 != null && clanMark2 != null) UIUtil.SetClanMarkIcon(mark, clanMark1, clanMark2);
    }
}
