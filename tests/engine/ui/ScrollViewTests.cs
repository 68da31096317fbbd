/*
 * Checks scroll areas: dragging, wheel, springs, soft edges, and their layout with a grid of
 * cells. The helpers build a clipped view of 100 by 100 and a column of cells 40 high, so places
 * can be worked out by hand. Touches are given as heights from the middle of the screen, and
 * contents follow the finger with the same sign. Some tests step frames to let movement run out,
 * while the one on a hidden page runs none and needs the layout to be right at once.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Ui;

public class ScrollViewTests
{
    /// A list whose contents are larger than what exists of them: it notes every movement.
    sealed class EndlessList : ScrollArea
    {
        public float Moved;
        /// <summary>
        /// The contents are said to be 100,000 high, with their top at 50, the upper edge of the
        /// view. No such widgets exist, so the area must go by these bounds alone.
        /// </summary>
        public override Region bounds => Region.Between(new(-50, -99_950), new(50, 50));
        public override void MoveRelative(Vector2 relative)
        {
            base.MoveRelative(relative);
            // Adds up what passes through here, to be compared with how far the list has really
            // moved.
            Moved += relative.Y;
        }
    }

    static T Make<T>(SceneObject? parent = null) where T : ScrollArea, new()
    {
        var area = new SceneObject("View", parent == null ? new SceneObject("Root").Add<UIRoot>().Object : parent).Add<T>();
        (area.Panel.Clipping, area.Panel.BaseClip) = (Clipping.Hard, new(default, new(100, 100)));
        // Without an area to touch, the view would get no drags.
        area.Object.Add<TouchArea>();
        return area;
    }

    static Grid Cells(ScrollArea area, int count)
    {
        // Only sets up the cells. The grid places them when Reposition is called or as frames run,
        // so a caller on a hidden page has to call it.
        var grid = new SceneObject("Grid", area.Object).Add<Grid>();
        (grid.PerLine, grid.CellHeight) = (1, 40);
        for (int i = 0; i < count; i++) new SceneObject("Cell", grid.Object).Add<Widget>().Size = new(100, 40);
        return grid;
    }

    static void Touch(World world, float y, bool down, int frames = 1)
    {
        Input.FeedTouch(1, Screen.Size / 2 + new Vector2(0, y), down);
        world.Frames(frames);
    }

    [Fact]
    public void Every_movement_goes_through_one_method()
    {
        using var world = new World();
        var list = Make<EndlessList>();
        world.Frames(2);
        float start = list.Object.LocalPosition.Y;
        Touch(world, 0, true);
        for (int y = 10; y <= 40; y += 10) Touch(world, y, true);
        Touch(world, 40, false, 30);
        float pushed = list.Moved;
        // The finger itself moved by 40, so anything above that comes from the push after the
        // release.
        Assert.True(pushed > 60, $"{pushed}: the push goes on after the finger has left");
        list.OnScroll(-3);
        world.Frames(60);
        // Three notches down move the list up by three wheel steps, on top of what the push gave.
        Assert.Equal(pushed + 3 * list.WheelStep, list.Moved, 1f);
        list.SetDragAmount(0, 1, true);
        Assert.Equal(1, list.DragAmount.Y, .001f);
        list.SpringTo(new(0, 5000, 0), 10);
        world.Frames(120);
        Assert.Equal(5000, list.Object.LocalPosition.Y, .1f);
        // The whole way equals the sum of the noted steps, so drag, push, wheel, jump and spring
        // have all gone through MoveRelative.
        Assert.Equal(list.Object.LocalPosition.Y - start, list.Moved, 1f);
        Assert.Equal(-list.Object.LocalPosition.Y, list.Panel.ClipOffset.Y, 1f);   // the region stays where it is
    }

    [Fact]
    public void A_list_fades_only_at_the_edge_beyond_which_it_goes_on()
    {
        using var world = new World();
        var area = Make<ScrollArea>();
        area.Panel.Clipping = Clipping.Soft;
        Cells(area, 10);
        var seen = new List<(bool Above, bool Below)>();
        foreach (float place in (float[])[0, .5f, 1])
        {
            area.SetDragAmount(0, place, true);
            world.Frames(2);
            var fade = area.Panel.Clip(Matrix3x2.Identity).Softness;
            // Y is the softness of the upper edge and W that of the lower. Ten cells are 400 high
            // in a view of 100, so at the half way point both sides go on.
            seen.Add((fade.Y > 20, fade.W > 20));
        }
        Assert.Equal([(false, true), (true, true), (true, false)], seen);
    }

    [Fact]
    public void Sizes_and_places_are_right_while_the_page_is_hidden()
    {
        using var world = new World();
        var page = new SceneObject("Tab", new SceneObject("Root").Add<UIRoot>().Object) { Active = false };
        var area = Make<ScrollArea>(page);
        var grid = Cells(area, 10);
        grid.Object.Children[3].Active = false;   // takes no place
        grid.Reposition();
        area.ResetPosition();
        // Nine cells remain, 9 * 40 = 360 high. Child 4 moves up into the fourth place, at -3 * 40
        // = -120.
        Assert.Equal((-120, 360), (grid.Object.Children[4].LocalPosition.Y, area.bounds.Size.Y));
        Assert.Equal(50, Top(grid.Object.Children[0]));
        area.ScrollToEnd();
        // The last cell's top at -10 puts its bottom at -50, the lower edge of the view.
        Assert.Equal(-10, Top(grid.Object.Children[9]));
        // The contents are 360 high and 100 wide in a view of 100 by 100, so only the height calls
        // for scrolling.
        Assert.True(area.shouldMoveVertically && !area.shouldMoveHorizontally);

        float Top(SceneObject cell) => cell.Position.Y + 20;
    }

    [Fact]
    public void Contents_pulled_too_far_spring_back_and_short_ones_stay()
    {
        using var world = new World();
        var area = Make<ScrollArea>();
        var grid = Cells(area, 10);
        world.Frames(3);
        float start = grid.Object.Position.Y;
        Touch(world, 30, true);
        for (int y = 20; y >= -40; y -= 10) Touch(world, y, true);
        // At the top already, the list still gives way when pulled down, and comes back once it is
        // let go.
        Assert.True(grid.Object.Position.Y < start - 5);
        Touch(world, -40, false, 60);
        Assert.Equal(start, grid.Object.Position.Y, .5f);

        while (grid.Object.Children.Count > 1) grid.Object.Children[1].DestroyNow();
        // One cell of 40 is left, which fits in the view. The resting place is measured anew
        // below, since the contents have changed.
        grid.Reposition();
        area.ResetPosition();
        start = grid.Object.Position.Y;
        Touch(world, 30, true);
        Touch(world, 0, true);
        Touch(world, 0, false, 10);
        // Compared without any tolerance: contents that fit must not move even by a rounding
        // error.
        Assert.Equal(start, grid.Object.Position.Y);
    }

    [Fact]
    public void A_list_at_rest_allocates_nothing()
    {
        using var world = new World();
        Cells(Make<ScrollArea>(), 200);
        // The first frames start the widgets and lay out the grid, which may allocate; only what
        // comes after is counted.
        world.Frames(10);
        Assert.Equal(0, Garbage.Of(() => world.Frames(50)));
    }
}
