/*
 * Shows a tool window above a touch area and works it with pointer and keyboard. Console redraws
 * its window from Place and stores the result back, so a drag lasts into the next frame, while
 * Done, On and Typed record what Body's controls report. The test must run frames after each input
 * for Body to see it.
 */
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Ui;

public class ToolWindowTests
{
    sealed class Console : Component
    {
        public readonly List<string> Done = [];
        public Area Place = new(100, 100, 300, 200);
        public string Typed = "";
        public bool On;

        protected override void DrawTools() => Place = Tools.Window(7, Place, Body, "Console");

        void Body(int id)
        {
            if (Tools.Button("Clear")) Done.Add("clear");
            On = Tools.Toggle(On, "Collapse");
            Typed = Tools.Field("input", Typed, 200);
            // Body claims the focus while nobody has it, so the test can feed text without
            // clicking the field.
            if (Tools.Focus == "") Tools.Focus = "input";
            if (Tools.FieldKey(Key.Enter)) Done.Add(Typed);
            Tools.DragHandle(new(0, 0, 300, 20));
        }
    }

    static void Mouse(World world, float x, float y, bool held)
    {
        // Window coordinates count from the top, the pointer's from the bottom.
        Input.FeedPointer(new(x, Screen.Height - y));
        // The button is fed only when its state changes, so moving while held stays one drag.
        if (Input.Held(Key.MouseLeft) != held) Input.FeedKey(Key.MouseLeft, held);
        world.Frames();
    }

    [Fact]
    public void A_window_is_pressed_typed_in_and_moved()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var below = new SceneObject("Below", root).Add<TouchArea>();
        below.Size = new(2000);
        var console = new SceneObject("Console").Add<Console>();
        world.Frames(3);
        foreach (var (x, y) in ((float, float)[])[(125, 135), (118, 160)])   // the button, then the switch
        {
            Mouse(world, x, y, true);
            Mouse(world, x, y, false);
        }
        Input.FeedText("cmd.mt");
        world.Frames();
        Input.FeedKey(Key.Enter, true);
        world.Frames();
        Assert.Equal(["clear", "cmd.mt"], console.Done);
        Assert.True(console.On);

        Mouse(world, 200, 105, true);
        Mouse(world, 230, 145, true);
        Mouse(world, 230, 145, false);
        // The pointer went 30 right and 40 down from inside the handle.
        Assert.Equal(new(130, 140, 300, 200), console.Place);
        Assert.True(Pointing.At(new(230, Screen.Height - 200)) == null);   // the window covers what lies below
        Assert.True(Pointing.At(new(30, 30)) == below);
    }
}
