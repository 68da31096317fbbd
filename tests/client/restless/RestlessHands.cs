using System.Numerics;
using Game;

namespace WholeClient.Tests;

/// Any key at any time, clicks on whatever is there, fingers on a touch screen, a window that is left, put away and resized, a machine
/// and a line that stall. Only the lobby's own pages are left alone, so that nothing is bought.
public sealed class RestlessHands(OnlinePlayer player, int seed) : Habit(player)
{
    const float Range = 27;
    const int Fingers = 3;

    static readonly Key[] keys = [Key.W, Key.A, Key.S, Key.D, Key.W, Key.A, Key.S, Key.D, Key.R, Key.C, Key.F, Key.Q, Key.E, Key.V, Key.B,
        Key.Digit1, Key.Digit2, Key.Digit3, Key.Tab, Key.Space, Key.Enter, Key.LeftControl, Key.MouseRight, Key.MouseMiddle];

    readonly Random dice = new(seed);

    /// Whether he may confirm that he gives the match up. One who does seldom sees its end.
    public bool GivesUp { get; init; }

    // During a search every deed cancels it, so he waits through most of them.
    bool KeepsStill => Core.ScenePresenter is LobbyScene && !LoadingUI.IsShow()
        && !(GivesUp && seed % 4 == 0 && dice.Next(40) == 0 && Sight.Find("POP_MatchMaking").Count > 0);

    // While a match begins or ends, most can go wrong: there he does not rest, and minds the pause and the window above all.
    bool IsInBetween => !Player.IsPlaying || Player.Mode.GameResult != eResult.None;

    protected override IEnumerable<float> Moves()
    {
        while (true)
        {
            foreach (float pause in KeepsStill ? [] : Deed()) yield return pause;
            yield return IsInBetween || dice.Next(3) == 0 ? 0 : Upto(.2f);
        }
    }

    IEnumerable<float> Deed() => dice.Next(IsInBetween && dice.Next(4) == 0 ? 90 : 0, 100) switch
    {
        < 35 when Device.Current.Handheld => Once(UseAFinger),
        < 20 => Tap(AnyKey(), Upto(.3f)),
        < 35 => Flip(AnyKey()),
        < 50 => Input.MouseCaptured ? Flip(Key.MouseLeft) : Touch(),
        < 65 => Touch(),
        < 76 => Once(() => Desk.MoveMouse(new(dice.Next(-900, 900), dice.Next(-200, 200)))),
        < 82 => Once(Aim),
        < 84 => PursueTheGoal(),
        < 90 => Once(HitByLuck),
        < 94 => Tap(Key.Escape),
        < 95 => LeaveFor(Desk.Minimise),
        < 97 => LeaveFor(away => Desk.Focus(!away)),
        < 98 => Once(Resize),
        < 99 => Once(() => Loop.Step(Upto(2))),             // the window is dragged, and no frame comes
        _ => Once(() => Player.Line.Stall(Upto(2))),
    };

    float Upto(float most) => dice.NextSingle() * most;
    Key AnyKey() => keys[dice.Next(keys.Length)];

    static IEnumerable<float> Once(Action deed)
    {
        deed();
        return [];
    }

    // A key that stays down goes along with the next deeds.
    IEnumerable<float> Flip(Key key) => Once(() => Desk.Press(key, !Desk.Holds(key)));

    IEnumerable<float> Touch() => Click(AnyPlace());

    Vector2 AnyPlace()
    {
        var areas = Scene.All<TouchArea>().FindAll(area => IsUncovered(area) && (GivesUp || !EndsPlay(area)));
        return areas.Count > 0 ? Sight.Middle(areas[dice.Next(areas.Count)]) : Screen.Size * dice.NextSingle();
    }

    static bool EndsPlay(TouchArea area) => Sight.Find("Pause/Leave").Contains(area.Object);

    // One that is down stays so through the next deeds, or slides, also over the screen's edge.
    void UseAFinger()
    {
        int finger = 1 + dice.Next(Fingers);
        if (Desk.PlaceOf(finger) is not { } place) Desk.Touch(finger, dice.Next(3) > 0 ? AnyPlace() : new(Upto(Screen.Width), Upto(500)));
        else if (dice.Next(2) == 0) Desk.Touch(finger, place + new Vector2(dice.Next(-300, 300), dice.Next(-100, 100)));
        else Desk.Lift(finger);
    }

    // What he holds he lets go in the other program, where the game cannot hear it.
    IEnumerable<float> LeaveFor(Action<bool> beAway)
    {
        beAway(true);
        yield return dice.Next(2) * Upto(2);
        Desk.LetGo();
        beAway(false);
    }

    // Not every window manager respects the least size that a window asks for.
    void Resize()
    {
        Desk.Resize(Side(Screen.Width), Side(Screen.Height));

        int Side(int longest) => 1 + dice.Next(dice.Next(4) == 0 ? 8 : longest);
    }

    // A lucky hit in a cut scene could fell the boss before the script watches him, which no weapon can.
    bool MayFight => Player.IsPlaying && Core.Process.PlayRunning && !Player.Soldier.IsDead() && !Player.Soldier.bCutsceneInputDisable;

    GameActor? AnyEnemy() => MayFight
        && Player.Soldier.teamInfo?.enemies.FindAll(enemy => enemy != null && !enemy.IsDead()) is [_, ..] alive
        ? alive[dice.Next(alive.Count)] : null;

    void Aim()
    {
        if (AnyEnemy() is GameActor enemy) Player.Soldier.RotateViewLookAt(enemy.position + Vector3.UnitY, true, false);
    }

    // His aim alone would never bring a round to its end, or an act to its next scene.
    void HitByLuck()
    {
        if (AnyEnemy() is GameCharacter enemy && (enemy.position - Player.Soldier.position).Length() < Range) Player.Kill(enemy);
        if (Util.IsTrainingModePlay() && Player.IsPlaying && !GivesUp && !Player.Soldier.IsDead()) Player.Soldier.InitHealth();
    }

    IEnumerable<float> StartARun()
    {
        Desk.LetGo();
        Desk.Press(Key.LeftControl, true);
        yield return .1f;
        if (WayHome.Reach("Training/Button") is TouchArea start)
            foreach (float pause in Click(start)) yield return pause;
        Desk.LetGo();
    }

    // A run on the range; forward in the act; to the bomb site, and to work there.
    IEnumerable<float> PursueTheGoal()
    {
        if (Sight.Find("Training/Button/Start").Count > 0) return StartARun();
        if (!Player.IsReady || !Core.Process.PlayRunning || Player.Mode is not DemolitionMode) return Tap(Key.W, .2f);
        if ((Player.Soldier.position - Player.BombSite).Length() > 4) return Once(() => Player.RunTo(Player.BombSite));
        Desk.LetGo();
        Player.Soldier.RotateViewLookAt(Player.BombSite, true, false);
        return Tap(Key.E, Upto(8));
    }
}
