namespace Game;

// Ends a match against bots, which has no server to do it.
public static class LocalMatchEnd
{
    const float EffectSeconds = 3;
    const byte NoWinner = 2;

    // A match ends once; what happens after that changes nothing.
    public static void Finish(Mode mode, eResult result)
    {
        if (mode.mGameResult != eResult.None) return;
        mode._GameEnd(result);
        mode.GameEnd(result, true, false, false);
        Util.PauseAllAI();
        Util.EnableMyPlayerInput(false);

        var hud = GameUI.instance;
        if (hud == null) return;
        hud.OnGameEnd_PlayEffect(null, default, EffectSeconds, false);
        hud.UIWnd_UpdateResultWnd(Summary(mode.mGameResult));
        hud.ShowResultPage(true, true);         // the second only pauses the game; it is not the result
        Data.RecodePromotionID(mode.mGameResult == eResult.Win);
    }

    // What the server would have sent, without rewards.
    static GameRewardData Summary(eResult result)
    {
        var players = Registry.BattleRoom.Players;
        int myTeam = Registry.MyPlayer?.TeamID ?? 0;
        return new()
        {
            isWin = result == eResult.Win,
            winTeamID = result switch { eResult.Win => (byte)myTeam, eResult.Lose => (byte)(1 - myTeam), _ => NoWinner },
            userCount = (byte)players.Count,
            gameResult = [.. players.ConvertAll(Row)],
        };
    }

    static sGameResult Row(Player player)
    {
        var row = new sGameResult { nickname = player.NickName, teamID = player.TeamID };
        if (player.GameCharacter is CharacterHuman human)
            (row.kill, row.death, row.assist) = (AsByte(human.kill), AsByte(human.death), AsByte(human.assist));
        return row;
    }

    static byte AsByte(short count) => byte.CreateSaturating(count);
}
