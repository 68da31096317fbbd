using System.Numerics;

namespace Game.Tests;

public sealed class FinishSightTests
{
    // He has fallen 5 m before the lens.
    [Theory, InlineData(0, 2, true), InlineData(1, 1, true), InlineData(3, 3, false), InlineData(0, 8, false)]
    public void Whoever_stands_before_the_fallen_one_is_not_drawn(float aside, float ahead, bool isBetween) =>
        Assert.Equal(isBetween, CutSceneControl.IsBetween(Vector3.UnitY, new(0, 0, 5), new(aside, 0, ahead)));

    // His helmet lay over the man whom he had felled 8 m before the lens.
    [Theory, InlineData(1, 1.5f, true), InlineData(1.4f, 3.3f, false), InlineData(0, 10, false), InlineData(0, -1, false)]
    public void The_last_picture_is_not_taken_from_close_behind_the_victor(float aside, float ahead, bool isTooNear) =>
        Assert.Equal(isTooNear, FinishView.IsTooNear(Vector3.UnitY, new(0, 0, 8), new(aside, 0, ahead)));

    // Whoever fired stands 3 m beside the fallen one. From close by he was seen without his head.
    [Theory, InlineData(3.2f, false), InlineData(8, true)]
    public void The_last_picture_shows_the_victors_head_and_all_of_the_fallen_one(float away, bool isWhole) =>
        Assert.Equal(isWhole, FinishView.ShowsBoth(new(0, 1.2f, -away), new(-1.5f, 0, 0), new(1.5f, .3f, 0), 30));

    [Theory, InlineData(1.4f, 3.5f, -1), InlineData(-1.4f, 3.5f, 1), InlineData(1, 12, 0), InlineData(1, -2, 0)]
    public void The_last_word_stands_beside_a_victor_who_is_seen_from_behind(float aside, float ahead, int side) =>
        Assert.Equal(side, MathF.Sign(FinishView.WordAside(Vector3.UnitY, new(0, 0, 8), new(aside, 0, ahead))));

    // The last picture of many matches looked between his legs.
    [Fact]
    public void Once_he_lies_the_picture_changes_from_his_soles_to_his_side()
    {
        const float Away = 3.4f, High = .5f, AcrossTheView = 40;       // metres, degrees
        using var match = LocalMatch.Alone(LocalMatch.Desert);
        var fallen = match.Bots[0];
        fallen.WarpPosition(match.Me.position + match.Me.forward * -3);
        match.Play(.3f);
        match.Kill(fallen, match.Me);
        match.Play(2);
        Vector3 middle = FinishView.MiddleOf(fallen), toHead = Vector3.Normalize((fallen.HeadPosition - middle) with { Y = 0 });
        var seen = FinishView.OfLying(fallen, middle - toHead * Away + Vector3.UnitY * High, null);
        Assert.NotNull(seen);
        Assert.InRange(Vectors.Angle((middle - seen.Value.Place) with { Y = 0 }, toHead), AcrossTheView, 180 - AcrossTheView);
        Assert.Null(FinishView.OfLying(fallen, seen.Value.Place, seen.Value.Victor));
    }
}
