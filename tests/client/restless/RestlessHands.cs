using System.Numerics;
using Game;

namespace WholeClient.Tests;

/// Any key at any time, clicks on whatever is there, a window that is put away, a machine and a line that stall.
/// Only the lobby's own pages are left alone, so that nothing is bought.
public sealed class RestlessHands(OnlinePlayer player, int seed) : Habit
{
    const float Range = 27;

    static readonly Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.W, Key.A, Key.S, Key.D, Key.R, Key.C, Key.F, Key.Q, Key.E, Key.V, Key.B,
        Key.Digit1, Key.Digit2, Key.Digit3, Key.Tab, Key.Space, Key.Enter, Key.LeftControl, Key.MouseRight, Key.MouseMiddle];

    readonly Random dice = new(seed);

    /// Whether he may confirm that he gives the match up. One who does seldom sees its end.
    public bool GivesUp { get; init; }

    // During a search every deed cancels it, so he waits through most of them.
    bool KeepsStill => Core.ScenePresenter is LobbyScene && !LoadingUI.IsShow()
        && !(GivesUp && dice.Next(40) == 0 && Sight.Find("POP_MatchMaking").Count > 0);

    // While a match begins or ends, most can go wrong: there he does not rest, and minds the pause and the window above all.
    bool IsInBetween => !player.IsPlaying || player.Mode.GameResult != eResult.None;

    protected override IEnumerable<float> Moves()
    {
        while (true)
        {
            foreach (float pause in KeepsStill ? [] : Deed()) yield return pause;
            yield return IsInBetween || dice.Next(3) == 0 ? 0 : Upto(.2f);
        }
    }

    IEnumerable<float> Deed() => dice.Next(IsInBetween && dice.Next(4) == 0 ? 91 : 0, 100) switch
    {
        < 20 => Tap(AnyKey(), Upto(.3f)),
        < 35 => Flip(AnyKey()),
        < 50 => Input.MouseCaptured ? Flip(Key.MouseLeft) : Touch(),
        < 65 => Touch(),
        < 77 => Once(() => Input.FeedMouse(new(dice.Next(-900, 900), dice.Next(-200, 200)))),
        < 83 => Once(Aim),
        < 85 => PursueTheGoal(),
        < 91 => Once(HitByLuck),
        < 95 => Tap(Key.Escape),
        < 96 => PutAway(),
        < 98 => Once(LetGo),                                // the window has lost the focus
        < 99 => Once(() => Loop.Step(Upto(2))),             // it is dragged, and no frame comes
        _ => Once(() => player.Line.Stall(Upto(2))),
    };

    float Upto(float most) => dice.NextSingle() * most;
    Key AnyKey() => keys[dice.Next(keys.Length)];

    static IEnumerable<float> Once(Action deed)
    {
        deed();
        return [];
    }

    // A key that stays down goes along with the next deeds.
    static IEnumerable<float> Flip(Key key) => Once(() => Input.FeedKey(key, !Input.Held(key)));

    IEnumerable<float> Touch()
    {
        var areas = Scene.All<TouchArea>().FindAll(area => IsUncovered(area) && (GivesUp || !EndsPlay(area)));
        return Click(areas.Count > 0 ? Sight.Middle(areas[dice.Next(areas.Count)]) : Screen.Size * dice.NextSingle());
    }

    static bool EndsPlay(TouchArea area) => Sight.Find("Pause/Leave").Contains(area.Object);

    IEnumerable<float> PutAway()
    {
        LetGo();
        App.TellPaused(true);
        yield return dice.Next(2) * Upto(2);
        App.TellPaused(false);
    }

    bool MayFight => player.IsPlaying && Core.Process.PlayRunning && !player.Soldier.IsDead() && !player.Soldier.bCutsceneInputDisable;

    GameActor? AnyEnemy() => MayFight
        && player.Soldier.teamInfo?.enemies.FindAll(enemy => enemy != null && !enemy.IsDead()) is [_, ..] alive
        ? alive[dice.Next(alive.Count)] : null;

    void Aim()
    {
        if (AnyEnemy() is GameActor enemy) player.Soldier.RotateViewLookAt(enemy.position + Vector3.UnitY, true, false);
    }

    // His aim alone would never bring a round to its end, or an act to its next scene.
    void HitByLuck()
    {
        if (AnyEnemy() is GameCharacter enemy && (enemy.position - player.Soldier.position).Length() < Range) player.Kill(enemy);
        if (Util.IsTrainingModePlay() && player.IsPlaying && !GivesUp && !player.Soldier.IsDead()) player.Soldier.InitHealth();
    }

    // Forward in the act; to the bomb site, and to work there.
    IEnumerable<float> PursueTheGoal()
    {
        if (!player.IsReady || !Core.Process.PlayRunning || player.Mode is not DemolitionMode) return Tap(Key.W, .2f);
        if ((player.Soldier.position - player.BombSite).Length() > 4) return Once(() => player.RunTo(player.BombSite));
        LetGo();
        player.Soldier.RotateViewLookAt(player.BombSite, true, false);
        return Tap(Key.E, Upto(8));
    }
}
