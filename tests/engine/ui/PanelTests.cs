/*
 * Checks what the interface sends to be drawn: which pictures appear, when, in what order and
 * within which clip region. Interface.Collect walks the scene and fills the list of runs, asking
 * the atlas for pictures it lacks; these may be painted aside, so a test calls Finish and collects
 * again to see them. The atlas and the runs are shared by the helpers of one test only, as xUnit
 * makes a new instance of the class for each. A picture or letter counts as four corners, and the
 * last run is what is drawn on top. Places are in pixels of a 1280 by 720 screen with y downwards,
 * while the scene counts from the middle.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Threading;
using Xunit;

namespace Engine.Tests.Ui;

public class PanelTests
{
    readonly PaintedAtlas atlas = new(1);
    readonly List<PanelRun> runs = [];

    /// <summary>
    /// One collection without waiting: what is still being painted is missing from the runs. Tests
    /// use this to look at the moment before Finish.
    /// </summary>
    void Draw() => Interface.Collect(atlas, Screen.Size, runs);

    void DrawAll()
    {
        // One round may not do, as a picture can be asked for only once another is there. The Draw
        // after the loop is needed because Finish does not touch the runs.
        for (int i = 0; i < 3; i++) { Draw(); atlas.Finish(); }
        Draw();
    }

    static SceneObject Child(SceneObject parent, string name, float x = 0, float y = 0) =>
        new(name, parent) { LocalPosition = new(x, y, 0) };

    static Sprite Box(SceneObject parent, float x, float y, float size, string sprite = "Disc")
    {
        // The object is named after its sprite, and the size is set on both axes. The place is
        // that of the middle, relative to the parent.
        var box = Child(parent, sprite, x, y).Add<Sprite>();
        box.Size = new(size);
        box.SpriteName = sprite;
        return box;
    }

    [Fact]
    public void Rays_wait_for_their_prize_which_can_be_painted_ahead()
    {
        using var world = new World();
        var panel = Child(new SceneObject("Root").Add<UIRoot>().Object, "Panel").Add<Panel>();
        Sprite rays = Box(panel.Object, 0, 0, 100), prize = Box(panel.Object, 0, 0, 60);
        // The prize stays hidden up to the middle of the test, so what is drawn until then is the
        // rays alone.
        prize.Object.Active = false;
        DrawAll();
        Assert.NotEqual(0, runs[^1].Count);
        rays.Around = prize;
        Draw();
        // The list may be empty, and then there is no last run to look at.
        Assert.True(runs.Count == 0 || runs[^1].Count == 0);
        // The rays show again once the prize's picture is painted, although the prize itself is
        // still hidden.
        DrawAll();
        Assert.NotEqual(0, runs[^1].Count);

        prize.Size = new(80);
        // Painting ahead starts work for a hidden sprite in its new size. After Finish, showing
        // the prize must leave the atlas idle, as nothing is left to paint.
        prize.PaintAhead();
        Draw();
        Assert.True(atlas.Busy);
        atlas.Finish();
        prize.Object.Active = true;
        Draw();
        Assert.False(atlas.Busy);

        prize.Size = new(90);
        // Unlike painting ahead, this leaves nothing under way: the atlas is idle after the next
        // Draw without a call of Finish.
        prize.PaintAtOnce();
        Draw();
        Assert.False(atlas.Busy);
    }

    [Fact]
    public void What_fades_in_has_its_pictures_when_it_is_seen()
    {
        using var world = new World();
        var panel = Child(new SceneObject("Root").Add<UIRoot>().Object, "Panel").Add<Panel>();
        Box(panel.Object, 0, 0, 70);
        // A wholly clear panel sends no corners, but its pictures must be asked for already.
        // Otherwise the first visible frame would lack them.
        panel.Alpha = 0;
        Draw();
        Assert.True(atlas.Busy && Interface.Painting);
        atlas.Finish();
        Draw();
        Assert.Equal(0, runs[^1].Count);
        panel.Alpha = 1;
        // No Finish comes between the change of alpha and this Draw, so the picture has to be
        // ready from the time it was clear.
        Draw();
        Assert.NotEqual(0, runs[^1].Count);
        Assert.False(Interface.Painting);
    }

    /// A picture that is painted when the gate opens.
    static SpriteArt Late(ManualResetEventSlim gate) => new("Late", SpriteFit.Whole, new(30), (width, height, scale) =>
    {
        // Holds up whoever paints until the test opens the gate. Draw has to return while it is
        // shut, so this must not run on the thread that draws, or the test would hang.
        gate.Wait();
        return new Artwork(width, height, scale);
    });

    [Fact]
    public void What_lies_in_a_panel_comes_with_it()
    {
        using var world = new World();
        using var gate = new ManualResetEventSlim();
        var outer = Child(new SceneObject("Root").Add<UIRoot>().Object, "Outer").Add<Panel>();
        Box(outer.Object, 0, 0, 30, "Late").Atlas = SpriteAtlas.Of("Late", Late(gate));
        Child(outer.Object, "Inner").Add<Panel>().Object.Add<Label>().Text = "Tip";     // letters are there at once
        Draw();
        // The inner panel's letters are ready, yet nothing of it may show before the picture of
        // the panel around it.
        Assert.Equal(0, runs[^1].Count);
        // The gate has to open before Finish, which could not end while the painter still waits.
        gate.Set();
        atlas.Finish();
        Draw();
        Assert.NotEqual(0, runs[^1].Count);
    }

    [Fact]
    public void A_list_comes_at_once_and_leaves_room_for_what_is_still_being_painted()
    {
        using var world = new World();
        using var gate = new ManualResetEventSlim();
        // Clipping is what makes this panel a list: it shows what it has, instead of waiting until
        // all its pictures are there.
        var list = Child(new SceneObject("Root").Add<UIRoot>().Object, "List").Add<Panel>();
        (list.Clipping, list.BaseClip) = (Clipping.Hard, new(default, new(200, 200)));
        Box(list.Object, 0, 0, 80, "Late").Atlas = SpriteAtlas.Of("Late", Late(gate));
        Draw();
        Assert.Equal(0, runs[^1].Count);
        Box(list.Object, 0, 0, 80, "Quick").Atlas = SpriteAtlas.Of("Quick", Sprites.Sign("Quick", FlatShapes.Box(0, 0, 24, 24)));
        Draw();
        // Four corners are the quick picture alone, in the first Draw after it was added, while
        // the late one is still held up.
        Assert.Equal(4, runs[^1].Count);
        // Lets the painter end before the gate is disposed at the end of the method.
        gate.Set();
        atlas.Finish();
    }

    [Fact]
    public void Inner_regions_end_at_the_outer_ones()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        // The outer region covers x 540 to 740 and y 260 to 460. The inner one, moved right by
        // 100, covers 640 to 840 and 310 to 410, so both share 640 to 740 and 310 to 410.
        Panel outer = Child(root, "Outer").Add<Panel>(), inner = Child(outer.Object, "Inner", 100).Add<Panel>();
        (outer.Clipping, outer.BaseClip) = (Clipping.Hard, new(default, new(200, 200)));
        (inner.Clipping, inner.BaseClip, inner.Softness) = (Clipping.Soft, new(default, new(200, 100)), new(10, 0));
        Box(inner.Object, 0, 0, 300);
        Box(inner.Object, 250, 0, 20);   // outside: not even sent
        DrawAll();
        var run = runs[^1];
        // Four corners prove that only the large box was sent; the small one lies at 350 from the
        // middle, past both regions.
        Assert.Equal(4, run.Count);
        var corner = run.Vertices[0];
        Assert.Equal((640, 310, 740, 410), (corner.ClipLeft, corner.ClipTop, corner.ClipRight, corner.ClipBottom));
        Assert.Equal((10u, 0u), (corner.Softness & 255, corner.Softness >> 16 & 255));   // soft on its own side, hard on the outer panel's
        // Moves the inner region back by 100, to 540 to 740, so its left edge now falls on the
        // outer one's.
        inner.ClipOffset = new(-100, 0);
        Draw();
        Assert.Equal(540, runs[^1].Vertices[0].ClipLeft);
    }

    [Fact]
    public void A_text_that_was_set_before_its_first_showing_is_painted()
    {
        using var world = new World();
        // The lookup gives the very text the label already has, so its start changes nothing that
        // could set off a new layout by itself.
        Label.LanguageText = id => "Text";
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var note = Child(root, "Note");
        note.Active = false;
        note.Add<Panel>();
        Box(note, 0, 0, 10);
        var words = Child(note, "Words").Add<Label>();
        (words.iLanguageTableIndex, words.Text) = (7, "Text");
        note.Active = true;
        // No frame of the world has run since the note was shown, so the letters must not depend
        // on the label's start. The box gives 4 corners; more means letters.
        DrawAll();
        Assert.True(runs[^1].Count > 4, "The text comes a frame later than its box.");
        // Now the lookup by id has its turn, and the letters must still be there afterwards.
        world.Frames(2);
        DrawAll();
        Assert.True(runs[^1].Count > 4, "The box is empty.");
    }

    [Fact]
    public void Depth_then_the_tree_decide_what_covers_what()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        // The x of each box is its mark: Order reads it back from the corners.
        Box(root, 1, 0, 10).Depth = 1;
        Box(root, 2, 0, 10);
        Box(root, 3, 0, 10);
        var late = Child(root, "Late").Add<Panel>();
        Box(late.Object, 4, 0, 10);
        var early = Child(root, "Early").Add<Panel>();
        Box(early.Object, 5, 0, 10);
        late.Depth = 1;
        DrawAll();
        // Boxes 2 and 3 share a depth and keep the order of the tree, and 1 lies deeper in the
        // list by its own depth. Then come the panels, the one of depth 0 before the one of depth
        // 1.
        Assert.Equal([2, 3, 1, 5, 4], Order());
        early.Depth = 1;
        // With equal depths the tree decides, and Late was added first.
        Assert.Equal([2, 3, 1, 4, 5], Order());
        late.Raise();
        Assert.Equal([2, 3, 1, 5, 4], Order());

        List<int> Order()
        {
            Draw();
            var order = new List<int>();
            // A box of size 10 at x has its left edge at 640 + x - 5, so taking off 635 gives x.
            // Each box has four corners, hence the step.
            foreach (var run in runs) for (int i = 0; i < run.Count; i += 4) order.Add((int)run.Vertices[i].X - 635);
            return order;
        }
    }

    [Fact]
    public void Unknown_and_empty_names_draw_nothing()
    {
        // The first line of the content stands for ten names, Own_0 to Own_9, of which the box
        // asks for one.
        using var world = new World().Content(("Digits.sprites", "Own_{0..9} 36x64 = \"{n}\" Signal\nCash = Emblem/Jewel\n"));
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var sprite = Box(root, 0, 0, 64, "Own_7");
        DrawAll();
        // The name is not known until the atlas is set, and a name set from code is not reported:
        // the list of problems is still empty below.
        Assert.Equal(0, runs[0].Count);
        sprite.Atlas = Assets.Get<SpriteAtlas>("Digits");
        DrawAll();
        Assert.Equal(4, runs[0].Count);
        Assert.Equal((true, false, false), (sprite.HasSprite("Cash"), sprite.HasSprite("Cash2"), sprite.HasSprite("")));
        sprite.SpriteName = "";
        DrawAll();
        Assert.Equal(0, runs[0].Count);
        Assert.Empty(world.Problems);
        world.Content(("Page.xml", "<Object><Sprite sprite='Panle' /></Object>"));
        // A wrong sprite name is reported, but the page is loaded all the same.
        Assert.NotNull(Assets.Get<SceneObject>("Page"));
        Assert.Contains("Panle", Assert.Single(world.Problems));   // a template tells
        // Set before the copy is added, as the copy takes the layer of its parent when it is
        // added. It also keeps the template's name and goes last among the children.
        root.Layer = Layers.Number("UI");
        var copy = Interface.AddChild(root, Assets.Get<SceneObject>("Page")!);
        Assert.Equal(("Page", root.Layer, root.Children.Count - 1), (copy.Name, copy.Layer, copy.Index));
    }

    [Fact]
    public void A_full_atlas_begins_anew_within_the_frame()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        Box(root, 0, 0, 60);
        var label = Child(root, "Text").Add<Label>();
        var large = new PaintedAtlas(9);   // about forty letters fill it
        int first = large.Generation;
        label.Style = TextStyle.Banner;
        // Three texts of 30 letters. Syllables that differ only in their final consonant lie
        // within 28 code points, so steps of 28 give 90 different letters, more than the atlas
        // holds, while any one text fits.
        for (char c = '가'; c < '가' + 90 * 28; c += (char)(30 * 28))
        {
            label.Text = "";
            for (int i = 0; i < 30; i++) label.Text += (char)(c + i * 28);
            // No Finish follows: what the asserts see has to come from this one call, even when
            // the atlas begins anew in the middle of it.
            Interface.Collect(large, Screen.Size * 9, runs);
        }
        Assert.NotEqual(first, large.Generation);
        Assert.Equal(4 + 30 * 4, runs[0].Count);   // the picture is there again, and all letters
        var places = new HashSet<(ushort, ushort)>();
        // Add returns false for a place seen before, so no two pictures may start at the same spot
        // of the new atlas.
        for (int i = 0; i < runs[0].Count; i += 4) Assert.True(places.Add((runs[0].Vertices[i].U, runs[0].Vertices[i].V)));
        int version = runs[0].Version;
        Interface.Collect(large, Screen.Size * 9, runs);
        // Collecting again with nothing changed must keep the version.
        Assert.Equal(version, runs[0].Version);
    }

    [Theory]
    [InlineData(Clipping.None, 0)]
    [InlineData(Clipping.Soft, 4)]
    public void A_window_waits_for_its_pictures_but_a_list_shows_its_words_at_once(Clipping clipping, int corners)
    {
        using var world = new World();
        var panel = Child(new SceneObject("Root").Add<UIRoot>().Object, "Panel").Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (clipping, new(default, new(200)));
        Box(panel.Object, 0, 0, 60);
        Child(panel.Object, "Text").Add<Label>().Text = "W";
        Draw();
        // A window without clipping shows nothing while its box is being painted; with soft
        // clipping the letter W is there alone, with 4 corners. Once all is painted both have 8.
        Assert.Equal(corners, runs[^1].Count);
        DrawAll();
        Assert.Equal(8, runs[^1].Count);
    }

    [Fact]
    public void Each_picture_clears_the_pixels_around_it()   // of what lay there before the atlas was begun anew
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        Box(root, 0, 0, 60, "Panel");
        Child(root, "Text").Add<Label>().Text = "W";
        DrawAll();
        int count = 0;
        // Walks the rim of each patch: the first and last row in full, of the other rows just the
        // first and last pixel. In a patch of 10 by 8, rows 0 and 7 are read whole, the rest at x
        // 0 and 9. The fourth byte of a pixel is its alpha, which must be 0.
        for (; atlas.TryTakePatch(out var patch); count++)
            for (int y = 0; y < patch.Height; y++)
                for (int x = 0; x < patch.Width; x += y % (patch.Height - 1) == 0 ? 1 : patch.Width - 1)
                    Assert.Equal(0, patch.Pixels[(y * patch.Width + x) * 4 + 3]);
        // One patch for the box and one for the letter; without this the loop could pass with no
        // patch at all.
        Assert.Equal(2, count);
    }

    [Fact]
    public void A_page_at_rest_costs_next_to_nothing()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        for (int i = 0; i < 300; i++)
            if (i % 2 == 0) Box(root, i, i, 40, "Panel");
            else Child(root, "Text", i, i).Add<Label>().Text = "Widget " + i;
        DrawAll();
        int version = runs[0].Version;
        // Lets the labels go through their start first, so that its cost is not counted below.
        world.Frames(2);
        Assert.Equal(0, Garbage.Of(() =>
        {
            // Setting a scale that is there already must not count as a change: fifty such rounds
            // allocate nothing and keep the version.
            for (int i = 0; i < 50; i++, Draw()) root.LocalScale = Vector3.One;        // which it has
        }));
        Assert.Equal(version, runs[0].Version);
        root.Find("Text")!.Get<Label>()!.Text = "changed";
        Draw();
        // One changed label among 300 objects raises the version by exactly one.
        Assert.Equal(version + 1, runs[0].Version);
    }

    [Fact]
    public void What_is_clear_on_a_picture_is_not_drawn()
    {
        using var world = new World();
        var panel = Child(new SceneObject("Root").Add<UIRoot>().Object, "Panel").Add<Panel>();
        var mark = Box(panel.Object, 0, 0, 400, "Wedge");      // a small piece of a ring, above its middle
        DrawAll();
        var corners = runs[^1].Vertices;
        // The whole picture would reach from 360 - 200 = 160 to 560. The corners end at 260 at the
        // latest, so the clear part below is cut away.
        Assert.InRange(corners[0].Y, 160, 170);
        Assert.InRange(corners[2].Y, corners[0].Y + 10, 260);
        float left = corners[0].X, right = corners[1].X, top = corners[0].Y;
        Assert.Equal(1280, left + right, .1f);

        mark.Flip = Flip.Vertical;
        DrawAll();
        // Flipped, the piece is mirrored about the middle at 360: a top at 165 would become a
        // bottom at 555. Left and right stay.
        Assert.Equal(720 - top, runs[^1].Vertices[2].Y, .1f);
        Assert.Equal(left, runs[^1].Vertices[0].X, .1f);
    }

    [Fact]
    public void A_hidden_window_shrinks_and_fades_with_all_that_is_in_it()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var window = Scene.Create(Assets.Get<SceneObject>("Common/Window")!, root);
        var inner = Child(window, "List", 100).Add<Panel>();
        Box(inner.Object, 0, 0, 50);
        // Lets the window finish opening, so that the edge is measured at full size.
        world.Frames(20);
        DrawAll();
        float right = runs[^1].Vertices[1].X;
        int panels = runs.Count;
        window.Active = false;
        // A hidden window is still drawn while it goes. After .05 s an edge 100 from the middle is
        // at 92 to 93, and the alpha is about half of 255, for the panel inside as well.
        world.Frames(1, .05f);
        Draw();
        Assert.Equal(panels, runs.Count);
        var corner = runs[^1].Vertices[1];
        Assert.InRange(corner.X, 640 + (right - 640) * .92f, 640 + (right - 640) * .93f);
        Assert.InRange(corner.Colour >> 24, 126u, 128u);
        world.Frames(1, .05f);
        Draw();
        // After .1 s in all, the runs of the window and of the list within it are both gone.
        Assert.Equal(panels - 2, runs.Count);

        window.Active = true;
        world.Frames();
        Draw();
        window.Active = false;
        // Shown again in the same frame, the window must not leave its fading picture beside
        // itself, which would add runs.
        window.Active = true;      // back at once: it is not seen twice
        Draw();
        Assert.Equal(panels, runs.Count);
    }
}
