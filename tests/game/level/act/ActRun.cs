namespace Game.Tests;

/// The training ground, from the moment that the player has touched the gate.
public sealed class ActRun : IDisposable
{
    public const float LongestAct = 720;

    public readonly LocalMatch Match;
    public readonly List<string> Fired = [];

    public CharacterHuman Me => Match.Me;
    public CutSceneControl Director => CutSceneControl.instance!;
    public string? Playing => Director.IsCutscenePlaying() ? Director.currentSequence!.Object.Name : null;
    public MechCharacter Anvil => Scene.First<MechCharacter>()!;

    public ActRun(int seed = 1, Action? onTheRange = null)
    {
        Match = LocalMatch.OfTheLevel("etc_TrainingGround", seed);
        foreach (var trigger in Scene.All<GameTrigger>(true)) trigger.notificationCondtion += fired => Fired.Add(fired.Object.Name);
        Match.Until(() => Me.bFirstMoveArrived && !Me.bLockInput);
        onTheRange?.Invoke();
        for (int link = 0; link < 3; link++)
        {
            Match.Hold(Key.D);
            Match.Until(() => !Me.IsMoving() || Playing != null);
        }
    }

    /// Plays on until a trigger has fired. The player is kept whole, obeys "Go!", and fells whatever comes but the walker.
    public void RushTo(string trigger) => Match.Until(() =>
    {
        if (Fired.Contains(trigger)) return true;
        Me.InitHealth();
        if (GameUI.instance!.objGoMark.ActiveInTree && !Me.IsMoving()) Match.Hold(Key.W);
        else if (Playing == null && !Me.IsMoving()) Me.teamInfo!.enemies.FindAll(IsInReach).ForEach(Fell);
        return false;
    }, 200, trigger);

    bool IsInReach(GameActor enemy) =>
        enemy != null && !enemy.IsDead() && enemy is not (MechCharacter or ParasiteCharacter) && enemy.position.Z - Me.position.Z < 27;

    // A third, so that the sums do not come out even.
    public void Fell(GameActor enemy) => Hit(enemy, 100 / 3f, enemy.Object.Get<SplitGuard>() is SplitGuard wall
        ? Array.Find(wall.splitObjectInfo, block => block.hp > 0)?.hitbox : null);

    public void Hit(GameActor victim, float damage, HitBox? box = null) =>
        victim.OnAttacked(Me, new() { attackerTop = Me, fDamageAmount = damage, hitBox = box }, false);

    public eResult Result(float seconds = 15)
    {
        Match.Until(GameUI.IsShowResultWnd, seconds);
        return Match.Mode.GameResult;
    }

    public void Dispose()
    {
        string[] problems = [.. Match.Problems];
        Match.Dispose();
        Assert.Empty(problems);
    }
}
