/*
 * Plays small clips and state graphs written as text, and the soldier graph from the content
 * folder, and checks what comes out: event order, state changes, poses, reaching hands, sliding
 * feet and garbage. A test makes a World first, then lets Machine or Soldier load the content,
 * install the loop and build the objects. Time then moves through Loop.Step or world.Frames, and
 * results are read from the animator's states, the bones' transforms and components that record
 * events. The recording components can also act on the animator while an event is being told,
 * which some tests rely on.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Animation;

public class AnimatorTests
{
    public class ClipListener : Component
    {
        /// <summary>
        /// Entries stand in the order of telling. Then runs after the entry is added, so a callback
        /// that switches the animator off still leaves its own event in the list.
        /// </summary>
        public readonly List<string> Heard = [];
        public Action<string>? Then;
        [Handler] void Tell(string what) { Heard.Add(what); Then?.Invoke(what); }
        [Handler] void Count(int number) => Heard.Add("#" + number);
    }

    /// <summary>
    /// The arm turns 90 degrees in half a second and back in the other half, so at the quarter
    /// event it stands at 45.
    /// </summary>
    const string Swing = "length 1\nloop\nturn Arm 0: 0 0 0 .5: 0 90 0 1: 0 0 0\nevent .25 Tell quarter\nevent .75 Tell late";
    /// <summary>
    /// Does not loop, and its event lies exactly on the end, so it also shows that the last moment
    /// of a clip is played.
    /// </summary>
    const string Push = "length .5\nmove Arm 0: 0 0 0 .5: 0 0 2\nevent .5 Count 7";
    /// <summary>
    /// Rest and Still both play Swing, so its events come once from either layer. Leaving Push
    /// needs both flags off, and the changes marked "in 0" take no blending time.
    /// </summary>
    const string Graph = """
        bool Push Hold
        float Bend = .25
        trigger Hit
        follow Bent by Bend 0 1 Swing
        layer Base
        state Rest Swing
        state Push Push
        go any to Push when Push in 0
        go Push to Rest when !Push, !Hold in 0
        layer Upper weight 0
        state Still Swing
        state Hit Push
        go Still to Hit when Hit
        go Hit to Still after 1
        """;

    /// <summary>
    /// The texts must be in the world before the graph is fetched by name. Listener and animator
    /// sit on the same object, while the clips move its child Arm by name. A mistake in the texts
    /// shows here and not later as a puzzling pose.
    /// </summary>
    static (Animator Animator, ClipListener ClipListener, SceneObject Arm) Machine(World world)
    {
        world.Content(("A/Swing.clip", Swing), ("A/Push.clip", Push), ("A/Graph.animator", Graph));
        Loop.Install();
        var machine = new SceneObject("Machine");
        var arm = new SceneObject("Arm", machine);
        var listener = machine.Add<ClipListener>();
        var animator = machine.Add<Animator>();
        animator.Graph = Assets.Get<AnimatorGraph>("A/Graph");
        Assert.Empty(world.Problems);
        return (animator, listener, arm);
    }

    /// <summary>
    /// 100 steps of .02 make 2 seconds and 7 steps of .3 make 2.1, both two passes of the
    /// one-second clip and short of the next event at 2.25.
    /// </summary>
    [Theory]
    [InlineData(.02f, 100)]
    [InlineData(.3f, 7)]        // several events in one frame, in their order
    public void Each_event_is_told_once_for_every_pass_whatever_the_frame_rate(float frame, int frames)
    {
        using var world = new World();
        var (animator, listener, _) = Machine(world);
        // The upper layer has weight 0 from the graph; with the base layer at 0 too, the events
        // must come without any weight.
        animator.SetWeight(0, 0);
        for (int i = 0; i < frames; i++) Loop.Step(frame);
        // Two layers play the clip, both without weight.
        Assert.Equal(["quarter", "quarter", "late", "late", "quarter", "quarter", "late", "late"], listener.Heard[..8]);
        // The slice above leaves out whatever follows the eighth entry, so this count is what
        // catches an event told too often.
        Assert.Equal(8, listener.Heard.Count);
    }

    [Fact]
    public void Switched_off_in_an_event_it_stands_still_there_and_goes_on_later()
    {
        using var world = new World();
        var (animator, listener, arm) = Machine(world);
        // The first step of .33 runs past the event at .25. Switching off inside it must hold the
        // state at .25, and keep the second layer's quarter from being told.
        listener.Then = what => { if (what == "quarter") animator.Enabled = false; };
        Loop.Step(.33f);
        Loop.Step(.33f);
        Assert.Equal(["quarter"], listener.Heard);
        Assert.Equal(.25f, animator.State(0).Time, .001f);
        Assert.Equal(45, Rotations.Angle(Quaternion.Identity, arm.LocalRotation), 1.5f);
        listener.Then = null;
        animator.Enabled = true;
        // From .25 these two steps lead to .91, past the event at .75 once.
        Loop.Step(.33f);
        Loop.Step(.33f);
        Assert.Equal(1, listener.Heard.FindAll(h => h == "late").Count);
    }

    [Fact]
    public void Parameters_lead_from_state_to_state()
    {
        using var world = new World();
        var (animator, listener, arm) = Machine(world);
        world.Frames(3);
        // A state answers to its short name and to the hash of its name with the layer in front.
        Assert.True(animator.State(0).Is("Rest") && animator.State(0).Is(Animator.Hash("Base.Rest")) && !animator.State(0).Is("Push"));
        animator.SetBool("Push", true);
        animator.SetBool("Hold", true);
        world.Frames(30);
        // Time counts lengths of the clip, not seconds: 30 frames of .02 are .6 seconds, about 1.2
        // lengths of the half-second Push.
        Assert.True(animator.State(0) is { Time: > 1 } pushed && pushed.Is("Push"));
        Assert.Equal(2, arm.LocalPosition.Z, .001f);
        Assert.Equal("#7", listener.Heard[^1]);
        animator.SetBool("Push", false);
        world.Frames();
        // Hold is still on, and the way back asks for both flags to be off.
        Assert.True(animator.State(0).Is("Push"));
        animator.SetBool("Hold", false);
        animator.SetTrigger("Hit");
        world.Frames();
        // The base layer has changed at once because of its "in 0". The way to Hit names no time
        // and is still blending after one frame.
        Assert.True(animator.State(0).Is("Rest") && animator.State(1).Is("Hit") && animator.Changing(1));
        // .6 seconds outlast the half-second clip of Hit, so "after 1" leads back to Still.
        world.Frames(30);
        Assert.True(animator.State(1).Is("Still"));   // the trigger was used up
        animator.Go("Push", 0, .1f);
        // No frame has run since Go: the state reported during a blend is already the one being
        // entered.
        Assert.True(animator.State(0).Is("Push"));
        animator.Rebind();
        Assert.True(animator.State(0).Is("Rest") && animator.GetFloat("Bend") == .25f);
    }

    [Fact]
    public void What_the_graph_does_not_know_does_nothing()
    {
        using var world = new World();
        var (animator, _, _) = Machine(world);
        animator.SetBool("Away", true);
        // Names are looked up together with their kind, so a known name set as another kind must
        // change nothing. Had the trigger below been taken for the bool Push, the state would no
        // longer be Rest.
        animator.SetBool("Bend", true);      // another kind
        animator.SetFloat("Push", 1);
        animator.SetTrigger("Push");
        animator.ResetTrigger("Away");
        animator.Go("Away");
        animator.Go("Push", 9);
        animator.SetWeight(9, 1);
        world.Frames();
        Assert.False(animator.GetBool("Away") || animator.GetBool("Push") || animator.Changing(9));
        // A layer that does not exist answers with hash 0, and an unknown layer name with -1.
        Assert.True(animator.State(0).Is("Rest") && animator.State(9).Hash == 0
            && animator.LayerIndex("Away") == -1 && animator.LayerIndex("Upper") == 1);
        // Without a graph there are no layers, yet setting and stepping must still go through
        // without a reported problem.
        animator.Graph = null;
        animator.SetBool("Push", true);
        world.Frames();
        Assert.False(animator.State(0).Is("Rest"));
        Assert.Equal(0, animator.LayerCount);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void Whoever_turns_on_the_run_does_not_leap_from_one_clip_into_another()
    {
        using var world = new World();
        var (animator, _, arm) = Machine(world);
        world.Content(("A/Near.clip", "length 1\nturn Arm 0: 0 0 0"), ("A/Far.clip", "length 1\nturn Arm 0: 0 90 0"), ("A/Ways.animator", """
            float Side
            float Ahead = 1
            around Ways by Side Ahead  0 0 Near  0 1 Near  1 0 Far  -1 -1 Near
            layer Base
            state Run Ways
            """));
        animator.Graph = Assets.Get<AnimatorGraph>("A/Ways");
        // Lets the arm settle on Near before its angle is taken as the start for measuring.
        for (int i = 0; i < 5; i++) Loop.Step(.02f);
        (float last, float longest) = (arm.Euler.Y, 0);
        // Both numbers jump within one frame from the point of Near to that of Far, which stand 90
        // degrees apart.
        animator.SetFloat("Ahead", 0);
        animator.SetFloat("Side", 1);
        for (int i = 0; i < 20; i++)
        {
            Loop.Step(.02f);
            longest = MathF.Max(longest, arm.Euler.Y - last);
            last = arm.Euler.Y;
        }
        // With at most 40 degrees in a frame, the 90 degrees need three frames or more; the next
        // check wants them done within the .4 seconds.
        Assert.InRange(longest, 5, 40);
        Assert.Equal(90, last, 2f);
    }

    [Fact]
    public void What_swings_in_two_movements_does_not_swing_with_the_speed_of_both_in_between()
    {
        using var world = new World();
        var (animator, _, arm) = Machine(world);
        // 160 degrees in half a second are 6.4 degrees in a frame of .02. The 20 frames end at .4
        // seconds, before the clip does.
        world.Content(("A/Steady.clip", "length .5\nturn Arm 0: 0 0 0 .25: 0 80 0 .5: 0 160 0"), ("A/Steadies.animator", """
            layer Base
            state One Steady
            state Other Steady
            """));
        animator.Graph = Assets.Get<AnimatorGraph>("A/Steadies");
        float last = 0, longest = 0;
        for (int i = 0; i < 20; i++)
        {
            // The blend of .6 seconds outlasts the test, so the remaining frames are measured
            // inside it.
            if (i == 4) animator.Go("Other", 0, .6f);
            Loop.Step(.02f);
            longest = MathF.Max(longest, arm.Euler.Y - last);
            last = arm.Euler.Y;
        }
        // One clip alone gives 6.4, the speeds of both added up would give 12.8.
        Assert.InRange(longest, 6, 7.5f);
    }

    [Theory]
    [InlineData("length 1\n0 hips 0 1", 2, "missing")]
    [InlineData("length 1\n0 hip 0 1 0", 2, "no 'hip'")]
    [InlineData("length 1\n2 hips 0 1 0", 1, "after the clip's end")]
    [InlineData("length 1\nfrom Away", 2, "no clip 'Away'")]
    [InlineData("length 1\nevent .5 Jump", 2, "no component has a handler 'Jump'")]
    [InlineData("set Lamp Away.Number 0: 1", 1, "no number 'Away.Number'")]
    public void A_mistake_in_a_clip_is_told_with_its_line(string text, int line, string message)
    {
        using var world = new World().Content(("A/Bad.clip", text));
        Loop.Install();
        // A clip with a mistake is not handed out at all; the asset is null and the reason stands
        // in the world's problems.
        Assert.True(Assets.Get<Clip>("A/Bad") == null);
        Assert.Contains($"A/Bad.clip({line}): ", world.Problems[0]);
        Assert.Contains(message, world.Problems[0], StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void A_hand_reaches_its_goal_and_the_elbow_bends_for_it()
    {
        using var world = new World();
        var (soldier, animator) = Soldier(world);
        world.Frames(80);   // until he has risen
        var reaching = soldier.Add<Reaching>();
        var hand = soldier.Descendant(Rig.Names[(int)Bone.HandL])!;
        // Three goals within the arm's reach. Two frames are enough for the hand to arrive, within
        // a centimetre and half a degree.
        foreach (var goal in (Vector3[])[new(-.3f, 1.3f, .35f), new(0, 1.2f, .3f), new(-.5f, 1.6f, 0)])
        {
            reaching.Goal = goal;
            world.Frames(2);
            Assert.Equal(0, Vector3.Distance(goal, hand.Position), .01f);
            Assert.Equal(0, Rotations.Angle(hand.Rotation, Quaternion.Identity), .5f);
        }
        // Far out of reach: the hand cannot arrive, so the arm has to be stretched nearly straight
        // towards the goal.
        reaching.Goal = new(-3, 1.4f, 0);
        world.Frames(2);
        Assert.InRange(Vector3.Distance(soldier.Descendant(Rig.Names[(int)Bone.ArmL])!.Position, hand.Position), .5f, .541f);

        // The shoulder has followed a little, and comes back.
        var shoulder = soldier.Descendant(Rig.Names[(int)Bone.ArmL])!;
        Assert.InRange(Vector3.Distance(Rig.Skeleton.Offset((int)Bone.ArmL), shoulder.LocalPosition), .1f, .15f);
        // Without the component nobody calls Reach, and the shoulder must return exactly to its
        // offset in the skeleton.
        reaching.Destroy();
        world.Frames(2);
        Assert.Equal(Rig.Skeleton.Offset((int)Bone.ArmL), shoulder.LocalPosition);
    }

    [Fact]
    public void Whoever_was_a_rag_doll_gets_his_limbs_back_in_their_joints()
    {
        using var world = new World();
        var (soldier, animator) = Soldier(world);
        world.Frames(5);
        var arm = soldier.Descendant(Rig.Names[(int)Bone.ArmL])!;
        var joint = arm.LocalPosition;
        animator.Enabled = false;
        // Tears the arm out of its joint as physics would, while the animator is off and does not
        // write the bones.
        arm.Position += new Vector3(.1f, -.2f, 0);
        world.Frames(5);
        Assert.NotEqual(joint, arm.LocalPosition);      // the animator leaves it alone
        animator.Enabled = true;
        world.Frames(2);
        Assert.Equal(joint, arm.LocalPosition);
    }

    public class Reaching : Component
    {
        public Vector3 Goal;
        /// <summary>
        /// Asks for the goal anew in each call, so a changed Goal counts from the next frame and
        /// removing the component lets the hand go.
        /// </summary>
        protected override void PoseHands(int layer) => Object.Get<Animator>()!.Reach(Limb.LeftHand, Goal, Quaternion.Identity);
    }

    /// <summary>
    /// The content folder has to be a source before the graph is fetched from it, and the skeleton
    /// gives the soldier the bones that the tests find by name.
    /// </summary>
    static (SceneObject, Animator) Soldier(World world)
    {
        Loop.Install();
        Assets.Sources.Add(new FolderSource(World.ContentFolder));
        var soldier = new SceneObject("Soldier");
        Rig.Skeleton.Build(soldier);
        var animator = soldier.Add<Animator>();
        animator.Graph = Assets.Get<AnimatorGraph>("Animator/Soldier");
        Assert.Empty(world.Problems);
        return (soldier, animator);
    }

    [Fact]
    public void A_soldier_reloads_by_his_animator()
    {
        using var world = new World();
        var (soldier, animator) = Soldier(world);
        var told = soldier.Add<SoldierEvents>();
        animator.SetBool("Cover", true);
        world.Frames(40);
        Assert.True(animator.State(0).Is("Base Layer.Cover") && told.Heard.Contains("CoverFlagReset"));
        animator.SetFloat("reloadSpeed", 0);
        animator.SetBool("Reload", true);
        animator.SetWeight(1, 1);
        float seconds = 0, reloaded = 0;
        // Runs until the upper layer has played Reload through once and no longer blends. The
        // check after .1 seconds ends the test if the layer leaves Reload early.
        for (; animator.State(1).Time <= 1 || !animator.State(1).Is("UpperBody.Reload") || animator.Changing(1); seconds += .02f)
        {
            Loop.Step(.02f);
            if (seconds > .1f) Assert.True(animator.State(1).Is("UpperBody.Reload"));
            // Zero means not heard yet, so just the first Reload event sets the time.
            if (reloaded == 0 && told.Heard.Contains("Reload")) reloaded = seconds;
        }
        Assert.Equal(1.66f, seconds, .05f);
        Assert.InRange(reloaded, 1.3f, 1.6f);
    }

    public class SoldierEvents : Component
    {
        public readonly List<string> Heard = [];
        [Handler] void OnAnimEvent(string what)
        {
            Heard.Add(what);
            // The graph's own event takes back the flag that the test has set, so Cover is
            // switched off from within the animation.
            if (what == "CoverFlagReset") Object.Get<Animator>()!.SetBool("Cover", false);
        }
    }

    [Fact]
    public void Feet_stay_on_the_ground_where_they_are_put()
    {
        using var world = new World();
        var (soldier, animator) = Soldier(world);
        var foot = soldier.Descendant(Rig.Names[(int)Bone.FootL])!;
        animator.SetBool("Run", true);
        animator.SetFloat("Velocity fw", 1);
        world.Frames(60);
        float slid = 0, stood = 0;
        for (int i = 0; i < 62; i++)
        {
            var before = foot.Position;
            // The body moves on at 5 metres a second. The foot's place was taken before this, so a
            // planted foot must make up for the body's step.
            soldier.Position += new Vector3(0, 0, 5 * .01f);
            Loop.Step(.01f);
            // Counts a step when the foot is low both before and after it, which leaves out
            // setting down and lifting off.
            if (before.Y > .115f || foot.Position.Y > .115f) continue;   // the ankle of a flat foot is at .1
            slid += MathF.Abs(foot.Position.Z - before.Z);
            stood += .01f;
        }
        Assert.InRange(stood, .06f, .3f);
        // Metres slid by seconds stood is the speed of sliding: at most .4 against the body's 5.
        // The check before it keeps the divisor from being zero.
        Assert.InRange(slid / stood, 0, .4f);
    }

    [Fact]
    public void Fourteen_soldiers_animate_without_leaving_garbage()
    {
        using var world = new World();
        var animators = new Animator[14];
        for (int i = 0; i < 14; i++)
        {
            animators[i] = Soldier(world).Item2;
            // Even soldiers run with the upper layer at weight 0, odd ones fire with it at 1, so
            // both ways through the layers are measured.
            animators[i].SetBool(i % 2 == 0 ? "Run" : "Fire", true);
            animators[i].SetFloat("Velocity fw", .8f);
            animators[i].SetFloat("Velocity side", .3f);
            animators[i].SetWeight(1, i % 2);
        }
        // Whatever is allocated once at the start is done in these frames, before the measuring
        // begins.
        world.Frames(200);
        Assert.Equal(0, Garbage.Of(() => world.Frames(50)));
    }
}
