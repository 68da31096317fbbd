/*
 * Fills the labels, emblem and tier signs for one clan in a single call to Show. The tier's mark,
 * name and colour follow from the tierPoints handed in, not from the clan, so the caller decides
 * which score counts; the home page passes the season's points.
 */
namespace Game;

// What the home page and the rows of lists tell of any clan.
public sealed class ClanView : Component
{
    [Stored] public ClanEmblem emblem;
    [Stored] public Label uiClanName, uiMasterName, uiMemberCount, uiTierText;
    [Stored] public Sprite uiTierMark;
    [Stored] public Label? uiIntroduction;

    public void Show(ClanInfo clan, uint tierPoints)
    {
        emblem.Show(clan.clanMarkInfo);
        (uiClanName.Text, uiMasterName.Text) = (clan.clanName, clan.masterName);
        uiMemberCount.Text = ClanUtil.GetMemberCountString(clan.memberCount);
        uiIntroduction.Show(clan.introduction);
        uiTierMark.SpriteName = ClanUtil.GetTierMark(tierPoints);
        (uiTierText.Text, uiTierText.Color) = (ClanUtil.GetClanTierString(tierPoints), ClanUtil.GetTierColor(tierPoints));
    }
}
