using System.Linq;
using System.Numerics;
using System.Threading;

namespace Game.Tests;

/// A match against bots without window, log-in or servers, in steps of 0.02 s. The same seed gives the same match.
///
///     using var match = new LocalMatch(LocalMatch.Warehouse, seed: 3, new() { Bots = 1 });
///     match.PauseBots();
///     match.Hold(Key.MouseLeft, seconds: 1);
///     match.Until(() => match.Bots[0].IsDead(), seconds: 5);
///     Assert.Empty(match.Problems);
public sealed class LocalMatch : IDisposable
{
    public const string Warehouse = "3vs3_warehouse", Desert = "ffa_Desert";
    public const float Step = .02f;

    readonly Client client = new();

    /// The errors and warnings that were logged.
    public List<string> Problems => client.Problems;

    public GameRegistry Registry => GameRegistry.Current!;
    public InGameScene Scene => InGameScene.Current!;
    public Mode Mode => Scene.GameMode!;
    public GameInfo Battle => GameInfo.Current!;
    public CharacterHuman Me => (CharacterHuman)Registry.MyCharacter!;

    /// By their seats: the player first, in team play his mates next.
    public CharacterHuman[] Soldiers { get; private set; } = [];
    public CharacterHuman[] Bots => Soldiers[1..];

    public bool IsOver => Mode.GameResult != eResult.None;

    /// Returns in the frame in which play begins. `content`: files that the test writes in place; "Levels/Yard.xml" is the level "Yard".
    public LocalMatch(string level = Warehouse, int seed = 1, BotMatchPlan? plan = null, params (string Name, string Text)[] content)
        : this(level, seed, content, plan ?? new()) { }

    /// As "./play --level" opens it: the level says who plays, and in which mode.
    public static LocalMatch OfTheLevel(string level, int seed = 1, params (string Name, string Text)[] content) =>
        new(level, seed, content, null);

    /// As "./play --touch" plays it.
    public static LocalMatch ByTouch(string level, int seed, BotMatchPlan plan, params (string Name, string Text)[] content) =>
        new(level, seed, content, plan, touch: true);

    LocalMatch(string level, int seed, (string Name, string Text)[] content, BotMatchPlan? plan, bool touch = false)
    {
        try
        {
            if (touch) Device.Current = new PlainDevice { Handheld = true };
            foreach (var (name, text) in content) client.With(name, text);
            Clock.SetDate(Session.Now.AddSeconds(seed));        // the scene takes its seed from the date
            DeveloperScene.Open(level, plan);
            Load();
            Soldiers = [.. Registry.BattleRoom.Players.OrderBy(player => player.SeatIndex).Select(player =>
                player.GameCharacter).OfType<CharacterHuman>()];
            if (Util.IsNotConnectPlay() || Util.IsTrainingModePlay()) Until(() => Registry.IsMultiGamePlayStart, 2);
        }
        catch
        {
            client.Dispose();
            throw;
        }
    }

    // No time passes while files are read, so that the machine's speed leaves no trace in the match.
    void Load()
    {
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (GameUI.instance == null || LoadingUI.IsShow())
        {
            bool gaveUp = Core.IsAwake && InGameScene.Current != null && !LoadingUI.IsShow();
            Assert.True(!gaveUp && patience.Elapsed.TotalMinutes < 2, "The match did not load: " + FirstProblems);
            client.Frames(1, 0);
            Thread.Yield();
            if (!Window.IsOpen || !LoadingUI.IsShow()) continue;
            Scenery.Finish();               // a picture needs the light, however long that is cast
            patience.Restart();
        }
    }

    string FirstProblems => string.Join("; ", Problems.Distinct().Take(5));

    public void Frames(int count = 1) => client.Frames(count, Step);
    public void Play(float seconds) => Frames((int)MathF.Round(seconds / Step));

    /// Plays until something holds, and answers how long that took. Fails after so many seconds of the match.
    public float Until(Func<bool> condition, float seconds = 10,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(condition))] string what = "")
    {
        int frames = 0;
        for (; !condition(); frames++)
        {
            if (frames * Step > seconds) Assert.Fail($"Waited {seconds} s in vain for {what}. {FirstProblems}");
            Frames();
        }
        return frames * Step;
    }

    /// Plays the player's hand: a key goes down, stays so, and comes up again.
    public void Hold(Key key, float seconds = 3 * Step)
    {
        Input.FeedKey(key, true);
        Play(seconds);
        Input.FeedKey(key, false);
        Frames();
    }

    /// A deadly hit, as a weapon would deal it.
    public void Kill(GameCharacter victim, GameCharacter by) =>
        victim.OnAttacked(by, new() { attackerTop = by, fDamageAmount = victim.fHealth_s, eHitBoxAttacked = EHitBox.Body }, false);

    /// Gives a soldier a mind of his own, who sees so many metres.
    public static void LeaveToComputer(CharacterHuman soldier, float sight)
    {
        soldier.GamePlayerStatus = ePlayerStatus.AI;
        var brain = new SceneObject("Brain").Add<MercenaryAIController>();
        brain.Object.SetParent(soldier.Object, Keep.Nothing);
        brain.Possess(soldier);
        soldier.GameInput = GameEngine.instance!.CreateGameInput(brain.Object, isAI: true);
        brain.InitialCommandControl();
        brain.SightRange = sight;
        brain.StartSelfControl();
    }

    /// He stands at his first cover, and the one bot is out of the level.
    public static LocalMatch Alone(string level)
    {
        var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        match.Bots[0].WarpPosition(-50 * Vector3.UnitY);
        return match;
    }

    /// The bots stop thinking, where they are.
    public void PauseBots()
    {
        foreach (var bot in Bots)
        {
            bot.Controller!.Enabled = false;
            bot.GameInput!.ClearActionButton();
        }
    }

    public void Dispose() => client.Dispose();
}
