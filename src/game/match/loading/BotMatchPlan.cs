using static Game.PVPBotDeathMatchTab;

namespace Game;

// A match against bots as a developer or a test asks for it, in place of the lobby's pages.
public sealed record BotMatchPlan
{
    public eGameMode? Mode { get; init; }           // none: teams on a team map, else everybody for himself
    public eDifficulty Difficulty { get; init; } = eDifficulty.Normal;
    public int Bots { get; init; } = BattleRoom.Bots;
    public float Seconds { get; init; } = 600;
    public string[] Weapons { get; init; } = ["AR00501", "AS01101"];
    public bool Watch { get; init; }                // the computer plays the player's soldier too
    public Action<BattleRoom>? Prepare { get; init; }       // the last word on who plays with what

    public void FillRoom(string level)
    {
        var map = MapOf(level);
        bool teamMap = map != null
            && map.iFactoryIndex is >= GLOBAL.INGAME.PVP_TEAM_MAPINDEX_BEGIN and <= GLOBAL.INGAME.PVP_TEAM_MAPINDEX_END;
        Registry.SetGameMode((int)(Mode ?? (teamMap ? eGameMode.AI_Team_DeathMatch_Mode : eGameMode.AI_Individual_DeathMatch_Mode)));
        Registry.ModeInfo!.GamePlayTime = Seconds;
        var room = Registry.BattleRoom = new() { OVBattleInfo = map };
        var me = room._TempGameUserList(Util.IsTeamPlay(), Difficulty, Bots);
        me.EquippedWeapon = Array.ConvertAll(Weapons, InGameManager.TestWeapon);
        if (Watch) (me.IsAI, me.Level) = (true, (int)Difficulty);
        Prepare?.Invoke(room);
    }

    // A level without a record of its own is played as the test ground.
    static ovBattleInfo? MapOf(string level)
    {
        var map = GameFactory.First<ovBattleInfo>(record => record.strSceneName == level);
        return map != null ? map : GameFactory.Find<ovBattleInfo>(GLOBAL.INGAME.DEVMODE_FACTORYINDEX_BEGIN);
    }
}
