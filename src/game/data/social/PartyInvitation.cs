namespace Game;

// An invitation that the player has received. It names the mode as the party's own messages do.
public sealed record PartyInvitation(uint PartyID, long Inviter, string Nickname, byte Mode, ushort ModeInfo)
{
    // Against bots the last number is the map's, and the mode stands in front.
    public static ovModeInfo? ModeOf(byte mode, ushort info) =>
        GameFactory.Find<ovModeInfo>(info) is var named && named != null ? named : GameFactory.Find<ovModeInfo>(mode);

    // What he is asked to play, and what he needs for it.
    public string Summary
    {
        get
        {
            const int SniperText = 182;
            var mode = ModeOf(Mode, ModeInfo);
            if (mode == null) return "";
            string name = Text(mode.strRepresentNameLanguageTable);
            var map = mode.matchType == eMatchType.AIMatch ? GameFactory.Find<ovBattleInfo>(ModeInfo) : null;
            if (map != null) name += " · " + Text(map.strRepresentNameLanguageTable);
            return mode.modeType == eModeType.Sniper ? $"{name}\n{Text(SniperText)}" : name;
        }
    }
}
