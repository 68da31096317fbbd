/*
 * Runs a bomb match as a chain of rounds. GameStart opens the first one; after that
 * OnRecvP2P_RoundEnd books the win, OnRecvP2P_RoundInit raises the dead and counts the round up,
 * and OnRecvP2P_RoundStart opens play again, until OnRecvP2P_GameEnd shows the result. The phase
 * is kept in playState, and UpdateUI tells the player his task and his turn at the bomb only while
 * it is RoundStart. The score lives in GameInfo's team infos, so a round's end has to raise it
 * there before anything reads it.
 */
using System.Numerics;
using static Game.GLOBAL.INGAME;

namespace Game;

// Rounds of two teams about a bomb: red plants it, blue defends. The host judges; everybody, he too, follows what he relays.
public partial class DemolitionMode : Mode
{
    public enum eGameState { Ready, RoundInit, RoundStart, RoundEnd, GameEnd, Result }
    public enum eRoundResult { Unknown, AllDeath, BombExplosion, BombDefused, TimeOver }

    const int AttackText = 9176, DefendText = 9177, PlantText = 9195, DefuseText = 9196, DecidingText = 9201, PlantsThereText = 9210;
    const int NamedSiteText = 28941;
    const float NoticeSeconds = 3;

    public eGameState playState;
    public int Round;

    static TeamInfo[] Teams => GameInfo.Current != null ? GameInfo.Current.teamInfos : [];
    /// <summary>
    /// Gives 0 while there are no teams, so the standing can be drawn without a GameInfo.
    /// </summary>
    static int ScoreOf(ETeam team) => Teams is { Length: > 0 } teams ? teams[(int)team].TeamScore : 0;

    // Whoever wins this round wins the match.
    static bool IsDeciding => Math.Min(ScoreOf(ETeam.Red), ScoreOf(ETeam.Blue)) == DEMMODE_ROUND_WIN - 1;

    public override void Initialize()
    {
        // Set before the base call, which hands Time.Remain to the HUD, and that is reckoned from
        // the limit.
        Time.Limit = DEMMODE_ROUND_TIME;
        base.Initialize();
        SpectatingHelper.Init();
        Round = 1;
        ShowStanding();
    }

    void ShowStanding()
    {
        if (Hud == null) return;
        Hud.UIWnd_SetRound(Round);
        Hud.UIWnd_SetScore(ScoreOf(ETeam.Red), ScoreOf(ETeam.Blue));
    }

    public override void GameStart()
    {
        base.GameStart();
        if (mIngameScene != null) mIngameScene.RegistEventListener();
        // The base call has set the clock going through _GameStart; InitRound winds it back and
        // halts it, and StartRound lets it run.
        InitRound();
        StartRound();
    }

    protected override void _GameStart()
    {
        if (mIngameScene != null) mIngameScene.StartEvent();
        Time.Reset();
    }

    // The host sees the clock by himself, and within a round nobody comes back.
    public override void CallbackTimeover() { }
    public override void RespawnCharacter(uint playerID, uint spawnIndex) { }

    public void InitRound()
    {
        playState = eGameState.RoundInit;
        WindUpClock();
        InitBombs();
        MercenaryAIController.AgreeOnSite();
        NoteKills();
        Array.Clear(lastMen);
        (enemiesTold, lastManTold, AttackedSite, Sighted) = (0, null, null, null);
        // The state of the round is reset above this line, so it is fresh even without a HUD; what
        // follows only clears the screen.
        if (Hud == null) return;
        Hud.UIWnd_ShowCountdown(false);     // a defused bomb has left its time there
        if (Hud.GetUIWnd(eUIWndType.KillInfo) is UIWnd_KillInfo feed) feed.Reset();
        Hud.ShowComboUI(false);
    }

    /// <summary>
    /// Reset also lets the clock run, so the pause has to come after it, or the time between rounds
    /// would be taken from the next one. The HUD is given the full time by hand, since UpdateUI
    /// leaves it alone outside RoundStart.
    /// </summary>
    void WindUpClock()
    {
        Time.Reset();
        GamePause();
        RoundEndTime = 0;
        if (Hud != null) Hud.UIWnd_SetTime(Time.Remain);
    }

    public void OnRecvP2P_RoundStart() => StartRound();

    public virtual void StartRound()
    {
        (playState, isRoundOpen) = (eGameState.RoundStart, true);
        GameResume();
        Util.ResumeAllAI();
        Util.EnableMyPlayerInput(true);
        // WhereMatesGo begins with a line break to stand below the deciding text; when it stands
        // alone the break is trimmed off. If both are empty no notice is shown.
        string news = ((IsDeciding ? Text(DecidingText) : "") + WhereMatesGo).TrimStart('\n');
        if (news != "") ShowNotice(news, NoticeSeconds);
        ShowStartUI();
    }

    // What his team has to do in each round: the word that begins it says so.
    public static string Task => Text(Util.IsOffenceTeam() ? AttackText : DefendText);

    // It is another site from round to round: one of them says so.
    static string WhereMatesGo
    {
        get
        {
            // Only an attacker is told. The speaker is the first AI of his team in the player
            // list, and without one the text is empty even if a site is agreed on.
            var me = Registry.MyCharacter;
            var site = me != null && Util.IsOffenceTeam() ? MercenaryAIController.SiteOfMates(me) : null;
            var speaker = site == null ? null : Registry.BattleRoom.Players.Find(player => player.IsAI && player.TeamID == me!.TeamID);
            return speaker == null ? "" : $"\n{speaker.ShownName}: {Text(NamedSiteText, site!.Object.Name)}";
        }
    }

    (CharacterHuman Mate, float Ends)? turn;
    /// <summary>
    /// Minus infinity, so that no quiet spell has to be waited out before the first disturbance.
    /// </summary>
    float disturbedAt = float.NegativeInfinity;
    (CharacterHuman? Mate, bool Plants) told;

    // A mate waits for him.
    public void LeaveBombTo(CharacterHuman player, CharacterHuman mate, float until)
    {
        if (!player.IsMyPlayerActor()) return;
        // While the earlier speaker lives and his offer has not run out, only its end moves. If A
        // waits until 10 and B asks at 8 to wait until 12, the turn becomes A until 12; were B to
        // ask at 13, he would take over.
        bool isTold = turn is var (speaker, ends) && !speaker.IsDead() && Clock.Now < ends;     // one speaks for all
        turn = (isTold ? turn!.Value.Mate : mate, until);
    }

    // While no enemy keeps him from it, and nobody has done it.
    void TellTurn(GameUI hud)
    {
        const float Quiet = 1.5f;      // seconds
        // Renewed in each frame of trouble, so the call returns only after a quiet spell: last
        // disturbed at 20, he may be called again after 21.5.
        if (hud.Advice is not (Advice.None or Advice.Run) || hud.Plight is { IsInFight: true } or { IsBadlyHurt: true } || hud.lead.IsExposed)
            disturbedAt = Clock.Now;
        // The unequal sign picks the two cases with work left: an attacker with no bomb planted,
        // and a defender with one planted.
        bool isFree = turn is var (mate, ends) && !mate.IsDead() && Clock.Now < ends && Clock.Now > disturbedAt + Quiet
            && IsAlreadyBombInstalled() != Util.IsOffenceTeam() && HasFreeHands;
        // A mate at work on the other site goes before a mate who waits.
        var busy = WorkedOnElsewhere;
        (CharacterHuman?, bool) next = busy != null ? (busy.Worker, true) : isFree ? (turn!.Value.Mate, false) : default;
        // Only a change reaches the HUD, as the notices are shown without an end. A mate who is
        // not in the player list hides the notice once, and is not looked up again until the
        // message changes.
        if (next == told) return;
        told = next;
        var speaker = told.Mate == null ? null : Registry.BattleRoom.Players.Find(player => player.GameCharacter == told.Mate);
        if (speaker == null) HideNotice();
        else if (told.Plants) ShowNotice(Text(PlantsThereText, speaker.ShownName, busy!.Object.Name), float.MaxValue);
        else ShowNotice($"{speaker.ShownName}: {GameUI.InHisWords(speaker, Text(Util.IsOffenceTeam() ? PlantText : DefuseText))}", float.MaxValue);
    }

    // A mate plants at the other site than the one to which the player has come.
    DemolitionBomb? WorkedOnElsewhere
    {
        get
        {
            if (!Util.IsOffenceTeam() || IsAlreadyBombInstalled() || Registry.MyCharacter is not CharacterHuman me || me.IsDead()) return null;
            var (busy, isAtOther) = ((DemolitionBomb?)null, false);
            // Nearness is tested only at bombs nobody else works on, so a player beside the busy
            // one alone is told nothing. If several are busy the last in the list counts.
            foreach (var bomb in demolitionBombList)
                if (bomb.IsWorkedOn && bomb.Worker != me) busy = bomb;
                else isAtOther |= IsWithin(NearSite, me, bomb);
            return isAtOther ? busy : null;
        }
    }

    static bool HasFreeHands => Registry.MyCharacter is CharacterHuman { WorksBomb: false } me && !me.IsDead();

    static void HideNotice()
    {
        if (Hud != null) Hud.UIWnd_ShowSimpleNotice(false, "");
    }

    static void ShowNotice(string text, float seconds)
    {
        if (Hud != null) Hud.UIWnd_ShowSimpleNotice(true, text, seconds, float.MaxValue);
    }

    public virtual void OnRecvP2P_RoundInit()
    {
        if (Hud != null)
        {
            Hud.UIWnd_ShowSimpleNotice(false, "", float.MaxValue, float.MaxValue);
            Hud.OnGameEnd_StopEffect();
        }
        Round++;
        ShowStanding();
        foreach (var player in Registry.BattleRoom.Players)
            if (player.GameCharacter is CharacterHuman soldier && soldier != null && !soldier.IsEscaped) soldier.Resurrect(null, true);
        if (Registry.MyCharacter is CharacterHuman me && me.gunSkillManager != null) me.gunSkillManager.InitGunSkillGage();
        InitRound();
    }

    public virtual void OnRecvP2P_RoundEnd(byte winTeam, byte result, byte bombId)
    {
        // Drops the whole message, since winTeam is an index into Teams below, and 1 - winTeam
        // takes the two teams to be 0 and 1.
        if (winTeam >= MAX_TEAM || Teams.Length == 0) return;
        (playState, isRoundOpen, RoundEndTime) = (eGameState.RoundEnd, false, 0);
        CallOffSpectating();
        HideNotice();       // what he was to do is over
        (turn, told) = (null, default);
        Teams[winTeam].TeamScore++;
        ShowStanding();
        Util.PauseAllAI();
        Util.EnableMyPlayerInput(false);
        var how = (eRoundResult)result;
        NoteRoundEnd((ETeam)winTeam, how);
        // The bomb's id counts only for an explosion; from here on null means that there is no
        // blast to show.
        var bomb = how == eRoundResult.BombExplosion ? GetDemolitionBomb(bombId) : null;
        // The planter is credited once: for the blast, or, if his team won in another way, such as
        // by the last enemy's death, for a round won by planting.
        if (planter != null && planter.IsMyPlayerActor() && Registry.MyPlayer?.Report is { } report)
        {
            if (bomb != null) report.NoteBlast();
            else if (Util.IsWinTeam((ETeam)winTeam)) report.NoteRoundByPlanting();
        }
        var viewPoint = bomb != null ? bomb.ExplodeBomb() : Vector3.Zero;
        if (bomb != null) ThrowDown(bomb, (ETeam)winTeam);
        LetCheer((ETeam)winTeam, how == eRoundResult.AllDeath ? CharacterHuman.LastKiller : null, bomb);
        if (Hud != null)
        {
            Hud.UIWnd_ShowRoundResult(true, winTeam, how);
            Hud.TellWhoDecided(ended[^1]);
            if (MyMostKills is { } kills) Hud.TellMyKillsOfRound(kills);
            Hud.NoteRound(Teams[winTeam].TeamScore, Teams[1 - winTeam].TeamScore, byLastKill: how == eRoundResult.AllDeath && Util.IsWinTeam((ETeam)winTeam));
            bool isDecidedByShot = how == eRoundResult.AllDeath && EndedByFallOf((ETeam)(1 - winTeam));
            Hud.OnGameEnd_PlayEffect(bomb != null ? bomb.Object : null, viewPoint, DEMMODE_ROUND_END_CUTSCENE_TIME, isDecidedByShot);
            if (isDecidedByShot) Run(TurnToVictor((ETeam)winTeam));
        }
        HonourLoneVictor(winTeam);
    }

    public virtual void OnRecvP2P_GameEnd(byte winTeam)
    {
        playState = eGameState.GameEnd;
        // Turns the winning team into the player's own result. There is no draw here, and it has
        // to be set before the HUD shows it below.
        mGameResult = Util.IsWinTeam((ETeam)winTeam) ? eResult.Win : eResult.Lose;
        WindUpClock();
        if (Hud != null)
        {
            Hud.OnGameEnd_StopEffect(keepsPicture: true);
            Hud.SetGameUI_ActiveControl(false, [EUIActiveType.Root_Main]);
            Hud.UIWnd_ShowGameOver(true, mGameResult);
        }
        ShowVictors((ETeam)winTeam);
        if (mIngameScene != null) mIngameScene.ProcessGameResult_DemolitionMode(winTeam);
    }

    protected override void UpdateUI()
    {
        // These two run in every phase; all that comes after the check, the clock's display
        // included, runs only in an open round.
        WatchBombs();
        LookForRaider();
        if (!Registry.IsMultiGamePlayStart || Hud == null || playState != eGameState.RoundStart) return;
        base.UpdateUI();
        bool hasRoomForTask = !IsAlreadyBombInstalled() && !Hud.LooksThroughScope;      // beside the scope it would lie on the men who are left
        // What TaskAtSite gives goes before the general task, which is shown in the first round
        // only.
        if (Hud.GetUIWnd(eUIWndType.Score) is UIWnd_Score score) score.ShowTask(hasRoomForTask ? TaskAtSite(Hud) ?? (Round == 1 ? Task : null) : null);
        CountDown(Hud);
        TellTurn(Hud);
        LookForAttack(Hud);
        WatchLastMen();
        TellLastMan(Hud);
    }
}
