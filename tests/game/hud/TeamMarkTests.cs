namespace Game.Tests;

/// What I see of my mates and their fights.
public sealed class TeamMarkTests : IDisposable
{
    readonly LocalMatch match = new(plan: new() { Bots = 3 });

    public TeamMarkTests()
    {
        match.PauseBots();
        match.Play(4);
    }

    public void Dispose() => match.Dispose();

    [Theory, InlineData(false, false, true), InlineData(false, true, false), InlineData(true, true, true)]
    public void A_wall_hides_the_numbers_of_a_mates_hits_but_not_mine(bool mine, bool walled, bool shown)
    {
        var (eye, attacker) = (Camera.Main!.Object, mine ? match.Me : match.Bots[0]);
        if (walled) new SceneObject { Position = eye.Position + eye.Forward, Layer = Layers.Number("LevelObject") }.Add<BoxCollider>();
        var hit = new DamageInstance { attackerTop = attacker, fDamageAmount = 1, vHitPosition = eye.Position + eye.Forward * 2.2f };
        match.Bots[^1].OnAttacked(attacker, hit, false);
        Assert.Equal(shown, DynamicUI.instance!.Object.InChildren<DynamicText>() != null);
    }

    [Fact]
    public void A_clip_that_asks_for_the_team_outline_gets_it_on_mates_only()
    {
        foreach (var soldier in match.Soldiers) soldier.SetOutLinePlayerTeamCharacter();
        Assert.Equal([false, true, false, false],
            Array.ConvertAll(match.Soldiers, soldier => soldier.skinRenderer[0]!.Material!.Shader == soldier.outLineInfo[0].outLineShader));
    }
}
