/*
 * Tries small effect components one at a time on a single scene object. A test adds the
 * components, sets their fields, and then calls Play, which switches the object on and steps the
 * loop by .02 seconds. What is checked is what can be seen: points of a trail, intensity,
 * visibility, position and which objects are active.
 */
using System.Numerics;

namespace Game.Tests;

/// The small components that content hangs on effects and props.
public sealed class OrnamentTests : IDisposable
{
    readonly Session session = new();
    /// <summary>
    /// Off until the first Play, so that components do not run before their fields are set.
    /// </summary>
    readonly SceneObject thing = new("Thing") { Active = false };

    public void Dispose() => session.Dispose();

    void Play(float seconds)
    {
        thing.Active = true;
        // Rounded, because a quotient such as .1 / .02 need not be exactly 5 in floats, and a lost
        // step would shift the times below.
        for (int i = 0; i < MathF.Round(seconds / .02f); i++) Loop.Step(.02f);
    }

    [Fact]
    public void A_blade_draws_its_way_while_it_cuts_and_nothing_while_it_is_carried()
    {
        var trail = thing.Add<Ribbon>();
        thing.Add<Swipe>();
        Play(.1f);
        Move(2, .3f);
        Assert.Equal(0, Drawn());
        // 20 metres a second for .1 seconds are five steps of .4, a way of 2 metres; the slow move
        // before it must leave no trail.
        Move(20, .1f);
        Assert.InRange(Drawn(), 1.5f, 2.5f);
        Play(.4f);
        Assert.Equal(0, Drawn());

        void Move(float speed, float seconds)
        {
            // The loop ends at .001 and not at 0, as repeated subtraction may leave a tiny rest
            // that would add a step.
            for (float left = seconds; left > .001f; left -= .02f, Play(.02f)) thing.Position += Vector3.UnitX * speed * .02f;
        }

        // Measured straight from the first point to the last, which equals the way because the
        // blade moves along one line.
        float Drawn() => trail.Points.Length == 0 ? 0 : Vector3.Distance(trail.Points[0], trail.Points[^1]);
    }

    [Theory]
    [InlineData(.5f, .5f, .24f, 1.92f), InlineData(.5f, .5f, .76f, 1.92f)]
    [InlineData(.8f, .5f, .24f, 4), InlineData(.2f, .2f, .5f, 4)]       // a rise that leaves no room for the fall is dropped
    public void A_lamp_comes_up_and_goes_down(float rise, float fall, float after, float intensity)
    {
        var (lamp, fade) = (thing.Add<Lamp>(), thing.Add<EffectLightsFade>());
        (lamp.Intensity, fade.fadeInTime, fade.fadeOutTime) = (4, rise, fall);
        Play(after);
        // With a rise of .5 the lamp has .24 / .5 of 4 after .24 seconds, which is 1.92. At .76
        // there are .24 seconds left of one second, which gives the same on the way down.
        Assert.Equal(intensity, lamp.Intensity, .2f);
    }

    [Fact]
    public void A_running_texture_is_shown_and_hidden_in_turn()
    {
        var (band, scroll) = (thing.Add<Ribbon>(), thing.Add<CustomScrollingUVs>());
        (scroll.Term, scroll.ShowTime) = (2, 1);
        // Looks fall at .9, 1.8, 2.7 and 3.6 seconds: shown for one second, hidden for the two of
        // Term, then shown again from the third.
        foreach (bool shown in (bool[])[true, false, false, true])
        {
            Play(.9f);
            Assert.Equal(shown, band.Visible);
        }
        Assert.InRange(band.Material!.GetOffset("_MainTex").X, .4f, .65f);
    }

    [Fact]
    public void Times_and_aspects_of_zero_mean_at_once_and_unchanged()
    {
        var (slide, band) = (thing.Add<CustomTweenPos>(), thing.Add<Ribbon>());
        var appear = thing.Add<AppearShader>();
        (slide.vHidePos, slide.bHiding, appear.shader, appear.timer) = (new(3, 0, 0), true, Shader.Appear, 0);
        thing.Add<ParticleResizer>();
        Play(.1f);
        Assert.Equal((new Vector3(3, 0, 0), Shader.Glow), (thing.LocalPosition, band.Material!.Shader));
        Assert.Empty(session.Problems);
    }

    [Fact]
    public void A_scripted_burst_shows_each_effect_in_its_time_and_then_hides_itself()
    {
        var (control, place) = (thing.Add<EffectAnimationControl>(), new SceneObject("Place"));
        var spark = SceneObject.NewTemplate("Spark");
        control.effectInfo =
            [new() { effectPrefab = spark, location = place, Attached = true },
                new() { effectPrefab = spark, location = place, effectStartDelayTime = 1 }];
        Play(.1f);
        // The delays count from this event and not from the object's start: the second look comes
        // 1.1 seconds after it, just past the delay of 1.
        control.OnActorEvent(new(EActorEvent.Activate));
        Play(.5f);
        // The attached spark hangs under its place, the other stands at the top of the scene, so
        // the two clones of one name are told apart by where they are found.
        Assert.True(thing.Active && place.Find("Spark(Clone)") != null && Scene.FindPath("Spark(Clone)") == null);
        Play(.6f);
        Assert.True(!thing.Active && Scene.FindPath("Spark(Clone)") != null);
    }

    [Fact]
    public void A_levels_effects_are_switched_by_their_groups_number()
    {
        SceneObject rain = new("Rain"), fire = new("Fire");
        var control = thing.Add<SceneEffectControl>();
        control.group = [new() { effectObject = [rain], disableInitialOff = true }, new() { effectObject = [fire] }];
        Play(.1f);
        Assert.Equal((true, false), (rain.Active, fire.Active));
        // Groups count from 0, and there are two; the last event names a group 2 that does not
        // exist and must change nothing.
        foreach (var (what, group) in new[] { (EActorEvent.DeActivate, 0), (EActorEvent.Activate, 1), (EActorEvent.Activate, 2) })
            control.OnActorEvent(new(what) { intVar1 = group });
        Assert.Equal((false, true), (rain.Active, fire.Active));
    }

    [Fact]
    public void Far_effects_are_not_drawn_and_an_empty_entry_ends_the_list()
    {
        new SceneObject("Player").Tag = "Player";
        var ribbons = Array.ConvertAll([5, 20, 20], metres => new SceneObject("Effect") { Position = new(metres, 0, 0) }.Add<Ribbon>());
        // The third ribbon is as far away as the second, yet stays visible because it comes after
        // the empty entry.
        thing.Add<MapEffectManager>().myParticleObj = [Entry(ribbons[0]), Entry(ribbons[1]), new(), Entry(ribbons[2])];
        Play(1.1f);
        Assert.Equal([true, false, true], Array.ConvertAll(ribbons, ribbon => ribbon.Visible));

        static MapEffectManager.ParticleObject Entry(Ribbon ribbon) => new() { fCheckDistance = 10, objMapObject = ribbon.Object };
    }
}
