/*
 * Plays the training ground level as a local match, from the start to a win, a loss or the arrival
 * of first aid. InTheYard brings the player to his post, Await waits for a wave, Defeat kills
 * waves one after another, and StandsAt waits for the player to reach the next post. Waves and
 * posts are awaited in the order in which the level brings them, so the calls in a test follow
 * that order.
 */
namespace Game.Tests;

public sealed class ActTests
{
    static LocalMatch InTheYard()
    {
        var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => match.Me.bFirstMoveArrived && !match.Me.bLockInput);
        // Input is ignored while it is locked, hence the wait above. Each of the three presses is
        // followed by three seconds for the run to the next cover.
        for (int link = 0; link < 3; link++)
        {
            match.Hold(Key.D);
            match.Play(3);
        }
        return match;
    }

    /// <summary>
    /// A wave counts as come once at least one of its enemies is there; the limit is 20 seconds.
    /// </summary>
    static void Await(LocalMatch match, string wave) => match.Until(() => ScriptStage.Get<ActorSpawner>(wave).GetRemainSpawned() > 0, 20);

    static void Defeat(LocalMatch match, params string[] waves)
    {
        foreach (string wave in waves)
        {
            Await(match, wave);
            match.Play(1);
            // The loop goes over a copy, so the spawner may change its list while enemies die.
            foreach (var enemy in ScriptStage.Get<ActorSpawner>(wave).spawnedList.ToArray())
            {
                // An enemy with a SplitGuard is brought down block by block: the first three
                // blocks each take a hit of their own hp on their own hitbox.
                if (enemy.Object.Get<SplitGuard>() is SplitGuard wall)
                    foreach (var block in wall.splitObjectInfo[..3])
                        enemy.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = block.hp, hitBox = block.hitbox }, false);
                else
                    for (int hit = 0; hit < 50 && !enemy.IsDead(); hit++)       // armour takes a share of each
                        enemy.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = 3000 }, false);
                Assert.True(enemy.IsDead(), wave);
            }
        }
    }

    /// <summary>
    /// Being within 1 of the place is not enough: input must be free as well, which tells that the
    /// run is over.
    /// </summary>
    static void StandsAt(LocalMatch match, float z)
    {
        match.Until(() => MathF.Abs(match.Me.position.Z - z) < 1 && !match.Me.bLockInput, 15);
        match.Play(2);
    }

    [Fact]
    public void The_act_leads_from_the_gate_past_the_wall_to_the_walker_and_is_won()
    {
        using var match = InTheYard();
        StandsAt(match, 11);
        Await(match, "Raiders");
        match.Frames(5);
        Assert.True(Scene.Find("Training") == null, "The range's button is still shown.");
        // The names are in order of appearance; each wave is awaited only after the one before it
        // is dead.
        Defeat(match, "Raiders", "Reserve", "Brute");
        StandsAt(match, 35);
        Defeat(match, "Sharpshooter", "Drones", "Sentry", "Generator", "Barricade");
        StandsAt(match, 62);
        Defeat(match, "Anvil");
        match.Until(GameUI.IsShowResultWnd);
        Assert.Equal(eResult.Win, match.Mode.GameResult);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void A_death_loses_the_act()
    {
        using var match = InTheYard();
        Await(match, "Raiders");
        match.Play(1);
        match.Kill(match.Me, (GameCharacter)ScriptStage.Get<ActorSpawner>("Raiders").spawnedList[0]);
        match.Until(GameUI.IsShowResultWnd);
        Assert.Equal(eResult.Lose, match.Mode.GameResult);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void First_aid_comes_to_the_middle_post()
    {
        using var match = InTheYard();
        Await(match, "Raiders");
        match.Play(1);
        // With the AI stopped, the one attack below decides how badly he is wounded.
        Util.PauseAllAI();
        var raider = ScriptStage.Get<ActorSpawner>("Raiders").spawnedList[0];
        match.Me.OnAttacked(raider, new() { attackerTop = raider, fDamageAmount = 500 }, false);
        // Read after the hit, so the 200 are counted from the wounded state and not from full
        // health.
        float wounded = match.Me.fHealth_s;
        match.Until(() => match.Me.fHealth_s > wounded + 200, 35);
    }
}
