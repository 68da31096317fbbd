/*
 * Leads the player through the stops of one level and checks at the end that a ScriptCensus misses
 * nothing. After the first wait, time passes through Until, which lets the census look whenever
 * the condition is asked; a wait on the match itself would hide that time from it. The order
 * matters: the deadly blow and the end of the game come last.
 */
using static Game.Tests.ScriptStage;

namespace Game.Tests;

public sealed class TestgroundTests : IDisposable
{
    const float Endless = 1e6f;
    const int Drone = 200007;

    readonly LocalMatch match = LocalMatch.OfTheLevel("Testground");
    readonly ScriptCensus census = new();

    public void Dispose() => match.Dispose();

    void Until(Func<bool> condition, float seconds, string what) => match.Until(() =>
    {
        census.Look();
        return condition();
    }, seconds, what);

    void Play(float seconds)
    {
        // The limit is a second longer than the wait, so that the clock ends it and not the limit.
        float end = Clock.Now + seconds;
        Until(() => Clock.Now >= end, seconds + 1, "time to pass");
    }

    void Visit(string point, float seconds)
    {
        match.Me.WarpToWaypoint(Scene.Find("Points")!.Find(point)!.Get<WayPoint>()!);
        Play(seconds);
    }

    [Fact]
    public void Every_condition_spawner_order_event_and_AI_has_its_turn()
    {
        match.Until(() => match.Me.bFirstMoveArrived && !match.Me.bLockInput);
        // A million of health outlasts the visits; the blow near the end deals two million.
        match.Me.InitHealth(Endless);
        Visit("Foyer", 17);
        Assert.IsType<PlayerController>(match.Me.Controller);
        Get<ActorSpawner>("Star").spawnedList[0].ModifyHealth(-5000);
        Play(2);
        Visit("Marksman", 4);
        Visit("Machines", 4);
        match.Me.skillManager.CheckAndStartSkill(Arena.Teach(match.Me, Drone), true, null);
        Play(3);
        Visit("Rear", 1);
        match.Kill((GameCharacter)Get<ActorSpawner>("Generator").spawnedList[0], match.Me);

        match.Mode.Time.Limit = 0;
        match.Me.OnAttacked(null, new() { fDamageAmount = 2 * Endless }, false);
        Play(.1f);
        ActorEventListener.OnActorEvent(EActorEvent.GameEnd);
        Play(1);
        Assert.True(GameUI.IsShowResultWnd());
        Assert.Equal("", string.Join(", ", census.Missing));
        Assert.Empty(match.Problems);
    }
}
