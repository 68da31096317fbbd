namespace Game;

// A clan in the ranking. The first three places have medals in place of their numbers.
public sealed class ClanRankItem : Component
{
    [Stored] public ClanView view;
    [Stored] public Label uiRanking, uiAidPoint;
    [Stored] public SceneObject[] medals = [];

    // Weeks and seasons look alike.
    public void SetItem(ClanInfo? info, bool bSeason)
    {
        if (info == null) return;
        medals.ShowOnly(info.ranking - 1);
        uiRanking.Text = info.ranking < 1 ? "-" : info.ranking > medals.Length ? info.ranking.Written() : "";
        view.Show(info, info.ranking_SeasonAidPoint);
        uiAidPoint.Text = info.ranking_AidPoint.Written();
    }
}
