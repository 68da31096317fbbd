/*
 * Supplies ready-made states of the match display for tests to look at. `All` yields `Sight`
 * records, each with a game mode, the window to examine and an `Open` action; nothing is filled
 * until a caller builds a `HudStage` with the same mode and touch setting and passes it to `Open`.
 * The actions build on one another: `Scored` lays down kills, scores, health and ammunition,
 * `Ended` sets off the end of the game, and many of the others start from these and then change
 * what their own sight needs. A number changed in `Scored` therefore shows in many sights.
 */
using static Game.eGameMode;

namespace Game.Tests;

/// Every window of the match display, filled as in a match.
public static class HudShow
{
    /// `Window`: the object that lies above all else, or "" for the whole display.
    public sealed record Sight(string Name, eGameMode Mode, string Window, Action<HudStage> Open, bool Touch = false);

    public static IEnumerable<Sight> All()
    {
        yield return new("Hud_Teams", Normal_Team_DeathMatch_Mode, "", Fight);
        yield return new("Hud_Stopped", Normal_Team_DeathMatch_Mode, "", Stopped);
        yield return new("Hud_Touch", AI_Individual_DeathMatch_Mode, "", Fight, Touch: true);
        yield return new("Hud_Hurt", AI_Individual_DeathMatch_Mode, "", Hurt);
        yield return new("Hud_Scope", Normal_Team_Sniper_Mode, "", Scope);
        yield return new("Hud_Bomb", Normal_Team_Demolition_Mode, "", Bomb);
        yield return new("Hud_Raid", Normal_Team_Demolition_Mode, "", s =>
        {
            const int EnemyAtBomb = 9211;
            // Bomb opens the countdown and sets its time, so it runs first; the lines below then
            // put the alarm in place of the order.
            Bomb(s);
            var fuse = s.Window<UIWnd_DemModeCountdown>();
            fuse.alarmWords.Text = Util.GetStringLanguageTable(EnemyAtBomb);
            (fuse.alarm.Active, fuse.order.Active) = (true, false);
        });
        yield return new("Hud_Training", Training_Mode, "", Training);
        yield return new("Hud_Round", Normal_Team_Demolition_Mode, "Banners",
            s =>
            {
                Ended(s).UIWnd_ShowRoundResult(true, 1, DemolitionMode.eRoundResult.AllDeath);
                s.Play(1.5f);       // it comes late
            });
        yield return new("Hud_Defused", Normal_Team_Demolition_Mode, "Banners", s =>
        {
            Ended(s).UIWnd_ShowRoundResult(true, 1, DemolitionMode.eRoundResult.BombDefused);
            // Players[9] fits ETeam.Blue: with the stage's default side, seats 5 to 9 are team 1,
            // the blue one.
            s.Hud.TellWhoDecided(new(ETeam.Blue, DemolitionMode.eRoundResult.BombDefused, GameRegistry.Current!.BattleRoom.Players[9]));
            s.Play(1.5f);
        });
        yield return new("Hud_WonAlone", Normal_Team_Demolition_Mode, "Banners", s =>
        {
            Ended(s).UIWnd_ShowRoundResult(true, 0, DemolitionMode.eRoundResult.AllDeath);
            s.Hud.TellLoneVictor(GameRegistry.Current!.BattleRoom.Players[4], 5);
            s.Play(1.5f);
        });
        yield return new("Hud_Over", Normal_Team_Demolition_Mode, "Banners", s => Ended(s).UIWnd_ShowGameOver(true, eResult.Lose));
        yield return new("Hud_Finish", Normal_Team_DeathMatch_Mode, "Finish", s =>
        {
            // The kill is reported before `TellLastShot`, which takes no arguments and so can only
            // draw on what was told earlier.
            Scored(s).UIWnd_KillInfo(2, 8, false);
            Ended(s).TellLastShot();
        });
        yield return new("Hud_Board", Normal_Team_DeathMatch_Mode, "ScoreBoard", s => Scored(s).UIWnd_ShowScoreBoardWnd(true));
        yield return new("Hud_Pause", Normal_Team_Demolition_Mode, "Pause", s => s.Hud.OpenPauseState());
        yield return new("Hud_Result_Teams", Rank_Team_DeathMatch_Mode, "Result", Result);
        yield return new("Hud_Result_Lost", Normal_Team_DeathMatch_Mode, "Result", s => Result(s, won: false));
        yield return new("Hud_Result_Bomb", Normal_Team_Demolition_Mode, "Result", Demolition);
        yield return new("Hud_Result_Alone", Normal_Individual_DeathMatch_Mode, "Result", Result);
        yield return new("Hud_Result_Bots", AI_Individual_DeathMatch_Mode, "Result", Result);
        yield return new("Hud_Result_ActLost", Training_Mode, "Result", s => Act(s, won: false));
        yield return new("Hud_Result_ActWon", Training_Mode, "Result", s => Act(s, won: true));
        yield return new("Hud_MatchPoint", Normal_Team_DeathMatch_Mode, "Main/Top", s =>
        {
            // One kill short of the 40 that Scored sets as the goal in a team mode. This must
            // follow Scored, which leaves the score at 34 to 31.
            Scored(s).UIWnd_SetScore(39, 35);
            s.Hud.TellRace(39, 35, 40);
        });
        yield return new("Hud_Achievement", Normal_Team_DeathMatch_Mode, "Result/Achievement", Achievement);
        // Makes six sights, from Hud_Guide_Keys1 (page 0, no touch) to Hud_Guide_Touch3 (page 2,
        // touch). The loop variables are new in each turn, so every lambda keeps its own page even
        // when it runs later.
        foreach (bool touch in (bool[])[false, true])
            foreach (int page in (int[])[0, 1, 2])
                yield return new($"Hud_Guide_{(touch ? "Touch" : "Keys")}{page + 1}",
                    AI_Team_DeathMatch_Mode, "Guide", s => Guide(s, page), touch);
    }

    /// <summary>
    /// The common ground of the sights. It overwrites the kills, deaths and assists of all soldiers
    /// as well as score and health, so callers make their own changes after it. It returns the
    /// display so that a call can be chained.
    /// </summary>
    static GameUI Scored(HudStage s)
    {
        // Gives each soldier other numbers without chance, so a sight looks the same in every run.
        // Soldier 0 gets 12 kills, 5 deaths, 0 assists; soldier 1 gets 19 % 15 = 4 kills, 6
        // deaths, 3 assists. As 7 and 15 share no factor, the ten kill counts all differ and none
        // reaches 15.
        for (int i = 0; i < s.Soldiers.Length; i++)
            (s.Soldiers[i].kill, s.Soldiers[i].death, s.Soldiers[i].assist) =
                ((short)((12 + i * 7) % 15), (short)(5 + i % 4), (short)(i * 3 % 8));
        s.Soldiers[7].IsEscaped = true;
        s.Hud.UIWnd_SetGoalScore(Util.IsTeamPlay() ? 40 : 15);
        s.Hud.UIWnd_SetScore(34, 31);
        s.Hud.UIWnd_SetHP(680, 1000);
        s.Hud.SetUI_BulletRemain(24, 30);
        s.Hud.SetMoveButtonColor();
        s.Hud.controller.MoveBtnOnOff(3, false);
        return s.Hud;
    }

    /// <summary>
    /// Sets off the end of the game and hands back the display for the next call. It does not call
    /// Scored; a sight that wants figures behind the end must do so itself.
    /// </summary>
    static GameUI Ended(HudStage s)
    {
        s.Hud.OnGameEnd_PlayEffect(null, default, 3, false);
        return s.Hud;
    }

    static void Fight(HudStage s)
    {
        var hud = Scored(s);
        hud._SetSkillSlot("KZ200001", 0, 3, 0, 1);
        hud._SetSkillSlot("KZ200003", 1, 1, 2, 2);
        // The 2 is the serial given as the last argument to the second slot above, not a slot
        // index; so the slot at index 1 rests for three seconds.
        hud.StartSkillCooltime(2, 3);
        (hud.uiGunSkillSlot.skillIcon.SpriteName, hud.uiGunSkillSlot.skillGage.FillAmount) = ("1003", .7f);
        hud.objBeside.Active = true;
        hud.UIWnd_KillInfo(2, 8, false);
        hud.UIWnd_KillInfo(6, 4, true);
        for (int i = 0; i < 15; i++) s.Soldiers[0].CountForKillRun();
        hud.UIWnd_KillInfo(1, 7, false);
        for (int i = 0; i < 3; i++) hud.ShowComboUI(true);
        hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Body, 3, false, false, false);
        hud.SetShowGameItemBoxEffectText(Util.GetIntLanguageTable(29075, 651, "Harrier, Bobbin"));
        s.Markers.SetAimType(EActionState.Fire, EWeaponType.Assault, 0, 0, false);
        s.Markers.ControlRecoil(.6f, 3);
    }

    // I have ended the run of him with the longest name, and paid him back; another one's begins.
    static void Stopped(HudStage s)
    {
        var hud = Scored(s);
        // Soldier 6 reaches ten kills and his run stays open. Soldier 9 reaches seven, and only
        // then is his run ended, so that there is a run to end.
        for (int i = 0; i < 10; i++) s.Soldiers[6].CountForKillRun();
        for (int i = 0; i < 7; i++) s.Soldiers[9].CountForKillRun();
        s.Soldiers[9].EndKillRun();
        CharacterHuman.LastVictim = s.Soldiers[9];
        hud.UIWnd_KillInfo(7, 2, false);
        // Net ids are one above the index: 1 is me, and 10 is Soldiers[9], whose run ended above.
        hud.UIWnd_KillInfo(1, 10, false);
        hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Body, 1, true, false, false);
    }

    static void Hurt(HudStage s)
    {
        var hud = Scored(s);
        // 11 % of full health, below the fifth at which the rim of the screen beats. It replaces
        // the 680 that Scored has set.
        hud.UIWnd_SetHP(110, 1000);
        hud.UIWnd_ShowSimpleNotice(true, Util.GetIntLanguageTable(9103, 3));
        for (int i = 0; i < 12; i++) s.Soldiers[0].CountForKillRun();
        s.Soldiers[0].EndKillRun();
        hud.UIWnd_KillInfo(8, 1, true);
        hud.ShowResurrectTimerUI(true, 4);
        for (int i = 0; i < 20; i++) s.Markers.SetAimType(EActionState.Reload, EWeaponType.Assault, 1.5f, 0, false);
    }

    static void Scope(HudStage s)
    {
        Scored(s).SetZoomPanel(true);
        s.Hud.SetGameControlVisibleForSniper(false);
        s.Hud.objCover.Active = true;
        s.Markers.SetAimType(EActionState.Fire, EWeaponType.Sniper, 0, 0, false);
        s.Hud.KillMarkActivate(EDamageType.Bullet, EHitBox.Head, 4, false, false, false);
    }

    static void Bomb(HudStage s)
    {
        var hud = Scored(s);
        // Rounds won take the place of the 34 to 31 from Scored, so this has to come after it.
        hud.UIWnd_SetScore(2, 1);
        hud.UIWnd_SetRound(4);
        // One falls among the first five and three among the others, which leaves four against
        // two. Index 7 has also escaped already, through Scored.
        foreach (int fallen in (int[])[2, 6, 7, 9]) s.Soldiers[fallen].fHealth_s = 0;
        hud.UIWnd_ShowCountdown(true);
        hud.UIWnd_SetCountdownTime(27.25f);
        hud.ShowDemolitionBomb_Bt(true, false);
        s.Markers.SetAimType(EActionState.Interaction, EWeaponType.Assault, 0, 1.5f, true);
        s.Window<UIWnd_DemModeSpectating>().SetVisible(true);
        s.Window<UIWnd_DemModeSpectating>().SetTargetName("IronMoth");
    }

    static void Training(HudStage s)
    {
        Scored(s).SetGameUI_TrainingModeGoalScore(20);
        s.Hud.SetGameUI_TrainingWaitingCount();
    }

    /// <summary>
    /// This overload lets `Result` be passed by name as an `Action&lt;HudStage&gt;`; a default
    /// value for `won` would not do, as a method group with two parameters does not convert.
    /// </summary>
    static void Result(HudStage s) => Result(s, won: true);

    /// <summary>
    /// Fills the feed and the race first, then the result window, and shows the page last. The
    /// default side is team 0, so a victory names 0 as the winning team and a defeat names 1.
    /// </summary>
    static void Result(HudStage s, bool won)
    {
        var hud = Scored(s);
        if (Util.IsTeamPlay()) s.Soldiers[0].assist = 12;       // the longest praise after a defeat, and after a victory
        if (Util.IsTeamPlay() && won)
        {
            hud.UIWnd_KillInfo(6, 1, false);
            hud.UIWnd_KillInfo(1, 6, false);
            // The first side reaches the goal of 40 that Scored has set.
            hud.TellRace(40, 35, 40);
        }
        hud.UIWnd_UpdateResultWnd(new() { winTeamID = won ? (byte)0 : (byte)1, isWin = won, gold = 13116, exp = 420 });
        s.Hud.ShowResultPage(true, true);
        string[] best = ["Dune/Lynx", "Scout/Kestrel", "Onyx/Hornet"];       // these have neither skin nor weapon
        var winners = s.Window<UIWnd_ResultWnd>().uiWinners;
        // Exchanges the folder of each winner's figure but keeps the last part of its name:
        // Figure/A/B/pose becomes Figure/Dune/Lynx/pose. An empty name means no figure and stays
        // empty.
        for (int i = 0; i < best.Length; i++)
            if (winners[i].figure.SpriteName != "") winners[i].figure.SpriteName = $"Figure/{best[i]}/{winners[i].figure.SpriteName.Split('/')[^1]}";
        s.Play(2.2f);
    }

    static void Demolition(HudStage s)
    {
        var players = GameRegistry.Current!.BattleRoom.Players;
        // Noted before Result fills the page, so the plant is already in my report by then.
        players[0].Report!.NotePlanted();
        Result(s);
        // Told once Result has opened the page, with two frames after it to take effect. Rounds
        // that ended by AllDeath or TimeOver carry null, since no single player decided them.
        s.Window<UIWnd_ResultWnd>().TellRounds([
            new(ETeam.Red, DemolitionMode.eRoundResult.BombExplosion, players[0]), new(ETeam.Blue, DemolitionMode.eRoundResult.BombDefused, players[9]),
            new(ETeam.Red, DemolitionMode.eRoundResult.AllDeath, null), new(ETeam.Blue, DemolitionMode.eRoundResult.TimeOver, null),
            new(ETeam.Blue, DemolitionMode.eRoundResult.AllDeath, null)]);
        s.Frames(2);
    }

    static void Act(HudStage s, bool won)
    {
        // The task stands in the scene before the result window is filled. Scored is not called,
        // so this page has no match figures of its own making.
        new SceneObject("Task").Add<LevelTask>();
        s.Hud.UIWnd_UpdateResultWnd(new() { winTeamID = won ? (byte)0 : (byte)1, isWin = won });
        s.Hud.ShowResultPage(true, true);
        s.Play(2);
    }

    static void Achievement(HudStage s)
    {
        // The list belongs to the GameReport type and not to the stage, and is filled before
        // Result opens the page. The name is looked up here, while the description is handed over
        // as a key: for i = 2, text 31457 and key "28492".
        for (int i = 0; i < 4; i++)
            GameReport.achievementsList.Add(new()
            {
                bCompleted = true, backgroundImage = "Emblem/Medal", rewardItemCount = 2000,
                strRepresentName = Util.GetStringLanguageTable(31455 + i), strDescriptionLanguageTable = $"{28490 + i}",
            });
        Result(s);
    }

    static void Guide(HudStage s, int page)
    {
        Scored(s).ShowGameUI_Tutorial();
        // The guide opens at its first page, so `page` counts from 0 and equals the number of
        // clicks: page 2 takes two.
        for (int i = 0; i < page; i++) s.Hud.objTutorial.Get<IngamePlayGuideUI>()!.OnClick_Next();
    }
}
