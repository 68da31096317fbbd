namespace Game;

// What a season's tier brings, and how points are earned. The figures stand in the template; the server pays.
public sealed class PopClan_RankingRewardInfo : ClanPopUp
{
    [Stored] public Toggle[] uiTabButton = [];

    public static PopClan_RankingRewardInfo? instance => Only<PopClan_RankingRewardInfo>.Live;

    protected override void Created()
    {
        Only<PopClan_RankingRewardInfo>.Offer(this);
        WriteFigures();
    }

    public override void EnterPopUp() => Util.InitRadioBtnControl(uiTabButton, 0, false);
}
