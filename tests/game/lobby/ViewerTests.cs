/*
 * Runs the Viewer scene in a whole client, turns the figure by touch and moves it by button, then
 * compares its facing or position with what the input should give.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class ViewerTests : IDisposable
{
    readonly Client client = new Client().Start("Viewer");

    static SceneObject Figure => MoveCharacter.Instance.characterObj!;

    public void Dispose() => client.Dispose();

    void Drag(Vector2 from, int frames, float step)
    {
        for (int i = 0; i <= frames; i++)
        {
            // The last pass lifts the finger where it already is, so letting go adds no movement:
            // 8 frames of 10 pixels drag it 70.
            Input.FeedTouch(1, from + new Vector2(Math.Min(i, frames - 1) * step, 0), i < frames);
            client.Frames();
        }
        client.Frames(2);
    }

    [Theory, InlineData(.1f, .1f, true), InlineData(.6f, .4f, false), InlineData(.1f, .6f, false)]
    public void Only_a_drag_in_the_lower_left_quarter_turns_the_figure_and_it_does_not_coast(float x, float y, bool turns)
    {
        var before = Figure.Forward;
        Drag(new(x * Screen.Width, y * Screen.Height), 8, 10);
        var after = Figure.Forward;
        client.Frames(5);
        Assert.Equal((turns, after), (Vectors.Angle(before, after) > 10, Figure.Forward));
    }

    [Fact]
    public void A_held_button_steps_it_the_way_it_faces()
    {
        var button = Scene.Find("Front")!.Get<TouchBtn>()!;
        button.OnPress(true);
        client.Frames(10);
        button.OnPress(false);
        client.Frames(5);
        // Ten held frames give ten steps from the origin, and the five after release add none.
        Assert.InRange(Vector3.Distance(Figure.Position, Figure.Forward * 10 * MoveCharacter.Instance.moveDistance), 0, .001f);
        Assert.Empty(client.Problems);
    }
}
