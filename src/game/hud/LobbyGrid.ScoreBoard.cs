namespace Game;

public sealed partial class LobbyGrid
{
    // Without a player the row stays hidden.
    public ScoreInfoItem? AddScoreInfoItem(Player? item)
    {
        var row = Add<ScoreInfoItem>();
        if (row == null) return null;
        row.Init();
        if (item != null) row.SetItem(item);
        return row;
    }
}
