namespace Game;

// The match that runs. Outside of one all answers are no, and nothing happens.
public static partial class Util
{
    public const int Places = 3;               // of those who win when everybody fights alone

    static GameInfo? Battle =>
        GameEngine.instance == null || GameEngine.instance.currentGameinfo == null ? null : GameEngine.instance.currentGameinfo;
    public static partial ovBattleInfo? GetCurrBattleInfo() => GameRegistry.Current?.BattleRoom.OVBattleInfo;

    // The rules of the running match, if they are of that kind.
    public static T? GetGameMode<T>() where T : Mode =>
        Core.ScenePresenter is InGameScene scene && scene.GameMode is T mode && mode != null ? mode : null;

    public static Player? GetPlayer(uint netId) => GameRegistry.Current?.BattleRoom.GetPlayer(netId);

    // Whose soldier or drone it is. An act's monsters carry the player's net id, too, but are nobody's.
    public static Player? PlayerBehind(GameActor? actor) => actor != null && GetPlayer(actor.uNetId) is { } player
        && (player.GameCharacter == null || player.GameCharacter.IsSameTeam(actor)) ? player : null;

    static int MyTeam => GameRegistry.Current?.MyPlayer?.TeamID ?? -1;

    public static bool IsOffenceTeam(int teamID) => teamID == (int)ETeam.Red;
    public static bool IsOffenceTeam() => IsOffenceTeam(MyTeam);
    public static bool IsOffenceTeam(Player player) => IsOffenceTeam(player.TeamID);
    public static bool IsOffenceTeam(GameActor actor) => IsOffenceTeam(actor.GetTeamID());

    public static bool IsDefenceTeam(int teamID) => teamID == (int)ETeam.Blue;
    public static bool IsDefenceTeam() => IsDefenceTeam(MyTeam);
    public static bool IsDefenceTeam(Player player) => IsDefenceTeam(player.TeamID);
    public static bool IsDefenceTeam(GameActor actor) => IsDefenceTeam(actor.GetTeamID());

    public static bool IsWinTeam(ETeam winTeam) => (int)winTeam == MyTeam;
    public static bool IsLoseTeam(ETeam loseTeam) => (int)loseTeam == MyTeam;

    public static eResult GetGameResult_FFA(Player player) => player.GameResultRanking > Places ? eResult.Lose : eResult.Win;
    public static eResult GetGameResult_Team(byte winTeamID, bool bWin) =>
        winTeamID > (byte)ETeam.Blue ? eResult.Draw : bWin ? eResult.Win : eResult.Lose;

    // Sorts the participants and gives every soldier his place; equal scores share one.
    public static void UpdateScore_Individual()
    {
        if (GameRegistry.Current?.BattleRoom is not { } room) return;
        room.SortPlayerByKDA();
        Player? before = null;
        for (int i = 0; i < room.Players.Count; i++)
        {
            var player = room.Players[i];
            if (player.GameCharacter is not CharacterHuman soldier || soldier == null) continue;
            player.GameResultRanking = before != null && soldier.Score == ((CharacterHuman)before.GameCharacter!).Score
                ? before.GameResultRanking : i + 1;
            before = player;
        }
    }

    public static void UpdateScore_Team() => GameRegistry.Current?.BattleRoom.SortPlayerByKDA();

    public static bool PauseAllAI() => Tell(EActorEvent.AI_Pause);
    public static bool ResumeAllAI() => Tell(EActorEvent.AI_Resume);

    static bool Tell(EActorEvent what)
    {
        if (Battle == null) return false;
        ActorEventListener.OnActorEvent(what);
        return true;
    }

    // What the dead see and hear.
    public static void SetGrayScale(bool bOn)
    {
        var battle = Battle;
        var camera = battle == null ? null : battle.currentGameCamera;
        if (camera != null) camera.SetOnGrayScale(bOn);
    }

    public static int GetComboCount()
    {
        var hud = GameUI.instance;
        var home = hud == null ? null : hud.objCombo;
        var combo = home == null ? null : home.Get<ComboUI>();
        return combo == null ? 0 : combo.ComboCount;
    }

    public static int GetResurrectPrice() => GLOBAL.INGAME.RESURRECT_PRICE;

    // Leaving a match costs nothing.
    public static bool IsEscapePenaltyTime(bool bShowMessage) => false;

    // Nobody dies by order: it does nothing.
    public static void ForcedKillPlayer(Player killer, Player victim) { }
}
