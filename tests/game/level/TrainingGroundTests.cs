/*
 * Kills the targets of a training run one by one until the run ends by itself, then checks that
 * its window is up and hardly a bot remains.
 */
namespace Game.Tests;

public sealed class TrainingGroundTests
{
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
            // Asked before the kill: 0 at first, then 1, so a target counted twice or not at all
            // shows a round later.
            Assert.Equal(i, training.GetKillCount());
            match.Kill(NextTarget(match), match.Me);
        }
        Assert.True(!training.IsTimeStart && Core.Presenter.Get<UI_BeforeLoadBundle>()!.IsShown);
        match.Play(8);
        Assert.InRange(Scene.All<CharacterBot>().Count, 0, 1);
        Assert.Empty(match.Problems);
    }
}
