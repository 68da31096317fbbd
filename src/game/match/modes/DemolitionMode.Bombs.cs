using System.Numerics;

namespace Game;

// Planting, defusing and the fuse. It burns on every client; the host's is the one that counts.
public partial class DemolitionMode
{
    const int PlantedText = 9181;
    const float PlantedNoticeSeconds = 4;
    const float Reach = 4;      // a metre more than the player's own client allows, since the host sees him late

    public float CountdownTime;     // 0 while no fuse burns
    public bool IsBombExploded, IsBombDefused;

    // Who has ended the round.
    public CharacterHuman? Defuser { get; private set; }
    CharacterHuman? planter;

    DemolitionBomb[] demolitionBombList = [];
    int lastBeep;

    protected override void Started()
    {
        base.Started();
        var level = GameInfo.Current != null ? GameInfo.Current.currentLevelInfo : null;
        if (level != null) demolitionBombList = Array.FindAll(level.demolitionBombList, bomb => bomb != null);
    }

    void InitBombs()
    {
        for (int i = 0; i < demolitionBombList.Length; i++) demolitionBombList[i].Init(i + 1);
        (CountdownTime, IsBombExploded, IsBombDefused, Defuser, planter, Raider) = (0, false, false, null, null, null);
    }

    public DemolitionBomb? GetDemolitionBomb(byte bombId) => Array.Find(demolitionBombList, bomb => bomb.Id == bombId);

    // 0 when none is.
    public int GetInstalledBombID()
    {
        foreach (var bomb in demolitionBombList)
            if (bomb.IsBombInstalled()) return bomb.Id;
        return 0;
    }

    public bool IsAlreadyBombInstalled() => GetInstalledBombID() != 0;
    public DemolitionBomb? BurningBomb => Array.Find(demolitionBombList, bomb => bomb.IsBombInstalled());

    public bool IsBeingDefused => !IsPastDefusing && Array.Exists(demolitionBombList, bomb => bomb.IsBombInstalled() && bomb.IsWorkedOn);

    // The work would outlast the fuse: whoever plants has won the round if he only stays alive.
    public bool IsPastDefusing => CountdownTime > 0 && BurningBomb is var bomb && bomb != null
        && CountdownTime < GLOBAL.INGAME.DEMMODE_BOMB_INTERACTION_TIME - bomb.WorkSeconds;

    void WatchBombs()
    {
        foreach (var bomb in demolitionBombList) bomb.SeeWork(playState == eGameState.RoundStart ? WorkerAt(bomb) : null);
    }

    // Whoever has planted it still kneels there for a moment: he does not defuse it.
    static CharacterHuman? WorkerAt(DemolitionBomb bomb)
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter is CharacterHuman { WorksBomb: true } soldier && Util.IsOffenceTeam(player) != bomb.IsBombInstalled()
                && CharacterHuman.Reaches(soldier.position, bomb)) return soldier;
        return null;
    }

    // Everybody hears who has done all the work. The host's word that it counts comes a moment later, and somebody else may kneel there,
    // or have done it, too, by then.
    public void NoteWorker(byte bombId, Player worker)
    {
        if (BombDoneBy(worker, bombId) is var bomb && bomb != null && bomb.LastWorker == null) bomb.LastWorker = worker.GameCharacter as CharacterHuman;
    }

    // On the host.
    public virtual void OnRecvP2P_BombInteractionReq(byte bombId, Player sender)
    {
        if (BombDoneBy(sender, bombId) != null) NetUtil.OnSendP2P_DEMMODE_BOMB_INTERACTION_ACK(bombId, Util.IsOffenceTeam(sender));
    }

    // None if his work does not count.
    DemolitionBomb? BombDoneBy(Player worker, byte bombId)
    {
        var soldier = worker.GameCharacter;
        var bomb = GetDemolitionBomb(bombId);
        if (soldier == null || soldier.IsDead() || bomb == null) return null;
        if (Vector3.Distance(soldier.Object.Position, bomb.Object.Position) >= Reach) return null;
        bool counts = Util.IsOffenceTeam(worker) ? !IsAlreadyBombInstalled() : Util.IsDefenceTeam(worker) && bomb.IsBombInstalled();
        return counts ? bomb : null;
    }

    public virtual void OnRecvP2P_BombInteractionAck(Player sender, byte bombId, bool bInstall)
    {
        var bomb = GetDemolitionBomb(bombId);
        if (bomb == null || bomb.IsBombInstalled() == bInstall) return;     // two have done it at once
        var worker = bomb.LastWorker;
        bomb.InstallBomb(bInstall);
        told = default;         // what follows takes that line's place
        var mine = worker != null && worker.IsMyPlayerActor() ? Registry.MyPlayer?.Report : null;
        if (bInstall)
        {
            planter = worker;
            mine?.NotePlanted();
        }
        else mine?.NoteDefused(CountdownTime);
        CountdownTime = bInstall ? GLOBAL.INGAME.DEMMODE_BOMB_COUNTDOWN_TIME : 0;
        if (bInstall) ShowNotice($"{Text(PlantedText)}\n{UIWnd_DemModeCountdown.FirstTask}", PlantedNoticeSeconds);
        else (IsBombDefused, Defuser) = (true, worker);
    }

    // The round is decided: it costs nobody his life. Those who have won it are not left lying as if dead, unless they stood right beside it.
    static void ThrowDown(DemolitionBomb bomb, ETeam winner)
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (Lives(player) && player.GameCharacter is CharacterHuman soldier && (Stands(player, winner) ? IsBeside(soldier, bomb) : IsInBlast(soldier, bomb)))
                soldier.ThrowDown(bomb.Object.Position);
    }

    static bool IsInBlast(CharacterHuman soldier, DemolitionBomb bomb) => IsWithin(8, soldier, bomb);
    static bool IsBeside(CharacterHuman soldier, DemolitionBomb bomb) => IsWithin(5, soldier, bomb);
    static bool IsWithin(float metres, CharacterHuman soldier, DemolitionBomb bomb) => Vector3.Distance(soldier.position, bomb.Object.Position) < metres;

    void CountDown(GameUI hud)
    {
        if (CountdownTime > 0)
        {
            CountdownTime = Math.Max(0, CountdownTime - Clock.Delta);
            IsBombExploded |= CountdownTime == 0;
        }
        hud.UIWnd_ShowCountdown(CountdownTime > 0);
        if (CountdownTime == 0) return;
        hud.UIWnd_SetCountdownTime(CountdownTime);
        Beep((int)CountdownTime);
    }

    void Beep(int second)
    {
        if (second == 0 || second == lastBeep) return;
        lastBeep = second;
        Util.PlaySound(second == 1 ? Cue.BombCount[1] : Cue.BombBeep, UISound.Trigger.Custom);
    }
}
