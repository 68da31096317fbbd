namespace Game;

// What the home page and the rows of lists tell of any clan.
public sealed class ClanView : Component
{
    [Stored] public ClanEmblem emblem;
    [Stored] public Label clanName, masterName, memberCount, tierText;
    [Stored] public Sprite tierMark;
    [Stored] public Label? introduction;

    public void Show(ClanInfo clan, uint tierPoints)
    {
        emblem.Show(clan.clanMarkInfo);
        (clanName.Text, masterName.Text) = (clan.clanName, clan.masterName);
        memberCount.Text = ClanUtil.GetMemberCountString(clan.memberCount);
        introduction.Show(clan.introduction);
        tierMark.SpriteName = ClanUtil.GetTierMark(tierPoints);
        (tierText.Text, tierText.Color) = (ClanUtil.GetClanTierString(tierPoints), ClanUtil.GetTierColor(tierPoints));
    }
}
