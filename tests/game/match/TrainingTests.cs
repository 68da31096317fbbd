/*
 * Plays a training run in the depot level: SetStartTime begins the count down, death events report
 * fallen targets, and the twentieth counted one stops the run and opens a box with two buttons.
 */
namespace Game.Tests;

public sealed class TrainingTests
{
    [Fact]
    public void A_run_counts_twenty_targets_from_the_end_of_its_count_down()
    {
        using var match = LocalMatch.OfTheLevel(Depot.Name, content: Depot.With("""
            <Object name="Engine" tag="GameEngine"><GameEngineDev gameMode="Training_Mode" /></Object>
            <Object name="Scaffold"><DevDestroy /></Object>
            """));
        var training = Assert.IsType<TrainingMode>(match.Mode);
        Assert.NotNull(Scene.Find("Scaffold"));

        training.SetStartTime();
        // A target that falls during the count down must not count; otherwise the total below
        // would be 20, not 19.
        match.Scene.SetTrainingDeathEvent();
        // Until yields how long the wait took, here three seconds give or take a tenth.
        Assert.Equal(3, match.Until(() => training.IsTimeStart), .1f);
        match.Play(2);
        for (int i = 0; i < 19; i++) match.Scene.SetTrainingDeathEvent();
        Assert.Equal((19, true), (training.GetKillCount(), training.IsTimeStart));

        match.Scene.SetTrainingDeathEvent();
        Assert.False(training.IsTimeStart);
        Assert.NotNull(Scene.First<Pop_TwoButton>());
        Assert.Empty(match.Problems);
    }
}
