namespace Game;

// What a season's tier brings, and how points are earned. The figures stand in the template; the server pays.
public sealed class PopClan_RankingRewardInfo : ClanPopUp
{
    [Stored] public Toggle[] uiTabButton = [];
    [Stored] public SceneObject uiTiers;

    public static PopClan_RankingRewardInfo? instance => Only<PopClan_RankingRewardInfo>.Live;

    protected override void Created()
    {
        Only<PopClan_RankingRewardInfo>.Offer(this);
        foreach (var label in uiTiers.AllInChildren<Label>())       // "525000+" as the player's language writes it
            if (int.TryParse(label.Text.TrimEnd('+'), out int figure)) label.Text = figure.Written() + (label.Text.EndsWith('+') ? "+" : "");
    }

    public override void EnterPopUp() => Util.InitRadioBtnControl(uiTabButton, 0, false);
}
