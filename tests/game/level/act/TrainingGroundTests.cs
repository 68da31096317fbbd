/*
 * Checks the shooting range and the things on the level's road that are to be shot to pieces, with
 * the last test on a level of its own, Testground. Most of the work goes through a LocalMatch,
 * whose mode is cast to TrainingMode to read the run's clock and kills. NextTarget supplies the
 * range's targets one at a time, and the test of the marks uses ActRun to get to the road. The
 * geometry is checked by casting rays against the ground layer.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class TrainingGroundTests
{
    /// <summary>
    /// Waits until the range has a target up, gives it three frames and returns the first in the
    /// list. The one before it must be dead by then, or it would be handed out again.
    /// </summary>
    static GameCharacter NextTarget(LocalMatch match)
    {
        var range = Scene.First<SimpleActorSpawner>()!;
        match.Until(() => range.GetRemainSpawned() > 0);
        match.Frames(3);
        return (GameCharacter)range.spawnedList[0];
    }

    [Fact]
    public void Twenty_targets_end_a_run_and_leave_nothing_behind()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        var training = (TrainingMode)match.Mode;
        GameUI.instance!.StartTrainingMode();
        match.Until(() => training.IsTimeStart);
        for (int i = 0; i < TrainingMode.TRAININGMODE_TARGET_COUNT; i++)
        {
            // Before kill number i the count must be i, so each target has counted exactly once.
            Assert.Equal(i, training.GetKillCount());
            match.Kill(NextTarget(match), match.Me);
        }
        Assert.True(!training.IsTimeStart && Core.Presenter.Get<UI_BeforeLoadBundle>()!.IsShown);
        match.Play(8);
        // One target may still be there after eight seconds; more would mean that the run had left
        // some behind.
        Assert.InRange(Scene.All<CharacterBot>().FindAll(bot => bot.Object.Tag == GameTags.Target).Count, 0, 1);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void What_is_to_be_shot_to_pieces_bears_a_mark_first_the_generator_then_the_wall()
    {
        using var act = new ActRun();
        act.RushTo("OnTheRoad");
        var wall = Scene.First<SplitGuard>()!;
        var things = Scene.All<TaskMark>().ConvertAll(mark => mark.Object);
        // Single throws unless exactly one marked thing besides the wall exists.
        var generator = things.Single(thing => thing != wall.Object);
        act.Match.Until(() => Marked() == generator, 8);
        act.Match.Kill(generator.Get<GameCharacter>()!, act.Me);
        act.Match.Until(() => Marked() == wall.Object, 3);

        // Finds the first visible mark and returns the thing whose point, one unit above its
        // position and projected to the screen, lies nearest to it. Null means that no mark is
        // shown.
        SceneObject? Marked()
        {
            foreach (var mark in DynamicUI.instance!.Object.Children)
                if (mark.ActiveInTree && mark.Name.StartsWith("WeakMark")) return things.MinBy(thing => Vector3.Distance(mark.LocalPosition,
                    UIUtil.ConvertPosToUI(DynamicUI.MatchCamera!.WorldToScreen(thing.Position + Vector3.UnitY))));
            return null;
        }
    }

    [Fact]
    public void Nothing_stands_between_a_stand_and_a_target()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Frames(3);
        var places = Scene.First<SimpleActorSpawner>()!.Entries[0].trSpawnPositions;
        Assert.Equal(9, places.Length);
        foreach (string stand in (string[])["R1", "R2", "R3"])
            foreach (var place in places)
            {
                var eye = Scene.Find("Range")!.Descendant(stand)!.Position + new Vector3(0, 1.5f, .3f);
                var way = place!.Position + new Vector3(0, 1.3f, 0) - eye;
                // The ray stops .3 short of the aim, so that what is at the target's own place
                // does not count as an obstacle. Three stands and nine places make 27 rays.
                Assert.False(Physics.Ray(eye, way, out var hit, way.Length() - .3f, GameRayCheckLayer.GroundLayerMask), $"{stand} to {place.Name}: {hit.Point}");
            }
    }

    [Fact]
    public void One_press_leads_from_the_range_to_the_depot_also_in_the_middle_of_a_run()
    {
        using var match = LocalMatch.OfTheLevel("etc_TrainingGround");
        match.Until(() => match.Me.bFirstMoveArrived && !match.Me.bLockInput);
        GameUI.instance!.StartTrainingMode();
        match.Until(() => ((TrainingMode)match.Mode).IsTimeStart);
        GameUI.instance.OnClick_Gate();
        match.Until(() => LevelTask.Current != null, 15);
        Assert.False(((TrainingMode)match.Mode).IsTimeStart);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void On_the_test_ground_a_wall_falls_block_by_block_and_the_end_shows_a_result()
    {
        using var match = LocalMatch.OfTheLevel("Testground");
        match.Until(() => match.Me.bFirstMoveArrived && !match.Me.bLockInput);
        match.Hold(Key.S);
        match.Until(() => Scene.First<SplitGuard>() != null);
        match.Frames(3);
        Util.PauseAllAI();
        var stack = ScriptStage.Get<ActorSpawner>("Stack").spawnedList;
        Assert.Equal(("Housing", true), (stack[1].Object.Parent!.Name, ((GameCharacter)stack[0]).bCarryParent));

        var blocks = Scene.First<SplitGuard>()!;
        var wall = blocks.Object.Get<ObjectCharacter>()!;
        // Looks through the wall at a height of 1.3, from 3 before it to 3 behind.
        bool Stands() => Physics.Ray(wall.position + new Vector3(0, 1.3f, 3), -Vector3.UnitZ, out _, 6, GameRayCheckLayer.GroundLayerMask);
        foreach (var block in blocks.splitObjectInfo[..3])
        {
            // The comparison with zero binds tighter than the equality: the way is blocked exactly
            // as long as the second block has health. It is blocked on the first two rounds and
            // open on the third.
            Assert.True(!wall.IsDead() && Stands() == blocks.splitObjectInfo[1].hp > 0);
            // Each hit deals just what its block has left, so the wall may die only with the
            // third.
            wall.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = block.hp, hitBox = block.hitbox }, false);
            match.Frames();
        }
        Assert.True(wall.IsDead() && Scene.First<GameItemBox>() != null);

        ActorEventListener.OnActorEvent(EActorEvent.GameEnd);
        match.Until(GameUI.IsShowResultWnd, 2);
        Assert.Equal(eResult.Lose, match.Mode.GameResult);
        Assert.Empty(match.Problems);
    }
}
