/*
 * Sets single monsters against the arena's player and checks their attacks, aim, lights, sounds
 * and the time they need. Bodies from SpawnIdle are mostly driven by hand, through
 * CheckAndStartSkill or methods of their controller, while those from Spawn are mostly left to
 * their own AI. Damage is read from arena.Hurt, a running total, so a test that needs the effect
 * of one attack compares it with an earlier reading. Match.Until waits for a condition and returns
 * the seconds that took, which the timing tests compare with a range.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class MonsterFightTests
{
    [Theory]
    [InlineData(Monster.RifleDrone, 3, 14)]
    [InlineData(Monster.Sentry, 0, 14)]
    [InlineData(Monster.Raider, 0, 14)]
    [InlineData(Monster.Brute, 0, 1.7f)]
    [InlineData(Monster.Sharpshooter, 0, 14)]
    [InlineData(Monster.Anvil, 0, 10)]
    [InlineData(Monster.GunDrone, 3, 14)]
    [InlineData(Monster.MissileDrone, 3, 14)]
    public void Every_attack_of_a_monster_hurts_from_its_own_body_and_ends(int monster, float height, float distance)
    {
        using var arena = new Arena();
        var body = arena.SpawnIdle(monster, new(0, height, distance));
        var skills = body.skillManager;
        // Names are collected instead of asserted one by one, so that a failure lists all the
        // attacks that did nothing.
        var harmless = new List<string>();
        foreach (var skill in skills.skills.Where(Attacks).ToList())
        {
            arena.Me.Animator!.Enabled = false;     // he stands, whatever hits him
            float before = arena.Hurt;
            Assert.True(skills.CheckAndStartSkill(skill, true, null), skill.SkillName);
            arena.Match.Until(() => !skills.IsInSkillState, 8, skill.SkillName);
            // What the skill has launched may still be under way when the skill itself has ended.
            arena.Match.Play(4);
            if (arena.Hurt == before) harmless.Add(skill.SkillName);
            // Starting at -1 forces a first round. With Hurt at 120, then 135, then 135 again, the
            // loop plays 1.5 seconds twice and stops, so late damage is not credited to the next
            // skill.
            for (before = -1; before != arena.Hurt; arena.Match.Play(1.5f)) before = arena.Hurt;      // until fire and poison are over
        }
        Assert.Empty(harmless);

        // The pulse is for machines; smoke and healing hurt nobody.
        static bool Attacks(ovSkillInfo skill) => skill is ovSkillThrow
            ? skill.SkillName is "GasGrenade" or "TimeGrenade"
            : skill is ovSkillRange or ovSkillRangeWeapon or ovSkillMelee or ovSkillBodyCheck or ovSkillBombing;
    }

    [Theory]
    [InlineData(Monster.RifleDrone, 3)]
    [InlineData(Monster.Crab, 0)]
    [InlineData(Monster.Sentry, 0)]
    [InlineData(Monster.Raider, 0)]
    [InlineData(Monster.Brute, 0)]
    [InlineData(Monster.Sharpshooter, 0)]
    [InlineData(Monster.Dart, 4)]
    public void A_monster_finds_me_by_itself_and_leaves_nothing_behind(int monster, float height)
    {
        using var arena = new Arena();
        var body = arena.Spawn(monster, new(5, height, 15));
        arena.Match.Until(() => arena.Hurt > 0, 25);
        // The variable is never assigned again, so it equals null only because the type's own ==
        // treats a destroyed body so; "is null" would not see that. A body may be gone already
        // here, as a dart's is after its dive.
        if (body != null) arena.Hit(body, body.fHealth_s);
        arena.Match.Until(() => body == null, 5);
        arena.Match.Play(7);
        Assert.Empty(Scene.All<Remains>());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_sharpshooters_laser_lies_on_me_until_he_shoots_or_is_stopped(bool stopped)
    {
        using var arena = new Arena();
        var sniper = arena.Spawn(Monster.Sharpshooter, new(0, 0, 22));
        arena.Match.Until(() => Laser != null, 25);
        arena.Match.Frames(2);
        var beam = Laser!.Object.Get<Ribbon>()!.Points;
        Assert.InRange(Vector3.Distance(beam[1], arena.Me.collisionCenter), 0, 1.2f);
        // The lens position is local to the glint's asset. The weapon's matrix carries it into the
        // world, where the beam's first point must lie within .2 of it.
        var lens = Assets.Get<SceneObject>("Skills/Glint")!.Find("Lens")!.LocalPosition;
        var glint = Vector3.Transform(lens, sniper.currentWeapon!.Object.Matrix);
        Assert.InRange(Vector3.Distance(beam[0], glint), 0, .2f);       // it leaves the lens, not the muzzle: its glint lies just before that
        if (stopped) sniper.skillManager.ForceSkillEnd();
        else arena.Match.Until(() => sniper.currentWeapon!.InFireState || arena.Hurt > 0, 3);
        // After ForceSkillEnd no time has been played, so the laser has to vanish within that
        // call.
        Assert.Null(Laser);
    }

    /// <summary>
    /// Searches the scene at each read, so it turns null when the scope is gone. Keep a result in a
    /// local only while the beam is known to exist.
    /// </summary>
    static LaserScope? Laser => Scene.First<LaserScope>();

    [Fact]
    public void A_sentry_hums_until_it_dies_even_in_a_silent_scene()
    {
        using var arena = new Arena();
        var sounds = Core.Presenter.Get<SoundManager>()!;
        sounds._EffectMute = false;
        var sentry = arena.Spawn(Monster.Sentry, new(5, 0, 15));
        sentry.Controller!.Pause = true;
        arena.Match.Until(IsHumming, 10);
        // The scene is silenced before the kill, so the hum has to end while this mute is on.
        // IsHumming asks whether the sound plays, not how loud it is.
        sounds._CutSceneMute = true;
        arena.Hit(sentry, sentry.fHealth_s);
        arena.Match.Play(.5f);
        Assert.False(IsHumming());

        static bool IsHumming() => Scene.All<Sound>().Exists(sound => sound.Object.Name.StartsWith("SND_Hum") && sound.Playing);
    }

    [Fact]
    public void My_gun_fells_a_target()
    {
        using var arena = new Arena();
        var target = arena.Spawn(Monster.Target, new(0, 0, 10));
        arena.Match.Play(1.2f);
        Input.FeedKey(Key.MouseLeft, true);
        arena.Match.Until(() => AimsAt(target) && target.IsDead(), 3);
        arena.Match.Until(() => target == null, 2);

        // Turns the view to the target as a side effect and returns true, so that Until aims anew
        // at each check before it asks for the death.
        bool AimsAt(GameActor actor)
        {
            arena.Me.RotateViewLookAt(actor.GetAimTarget(), true, false);
            return true;
        }
    }

    [Fact]
    public void A_sentrys_gun_follows_me_while_it_fires_and_then_returns_to_rest()
    {
        using var arena = new Arena();
        // From a height of 6 at a distance of 8 the gun must tilt about 37 degrees to point at the
        // origin, so a gun that stayed level would miss the 4 degrees allowed below.
        var sentry = arena.SpawnIdle(Monster.Sentry, new(0, 6, 8));
        var gun = sentry.GetBoneTransform("Mount")!;
        sentry.skillManager.CheckAndStartSkill("Gun", true, null);
        arena.Match.Play(2);
        Assert.True(Vectors.Angle(gun.Forward, arena.Me.GetAimTarget(1) - gun.Position) < 4);
        arena.Match.Play(3);
        Assert.True(Vectors.Angle(gun.Forward, sentry.forward) < 1);
    }

    [Fact]
    public void A_marksman_at_his_post_snipes_for_his_time_and_then_judges_again()
    {
        using var arena = new Arena("""
            <Object name="Post" tag="WayPoint" at="0 0 20" turn="0 180 0"><CoverPoint iActorID="50" underCoverEnable="true" /></Object>
            """);
        var sniper = (CharacterHuman)arena.Spawn(Monster.Marksman, new(0, 0, 22));
        var brain = (MercenarySnipeAIController)sniper.Controller!;
        Spawner.MecenaryStart(sniper);

        arena.Match.Until(() => sniper.bDisableAim, 20);
        float before = arena.Hurt;
        Assert.True(brain.Hold);
        // The hold is timed from the moment bDisableAim was set. It may outlast underSnipeDuration
        // by half a second, and bUnderSniping falls about 2 seconds after Hold does.
        Assert.InRange(arena.Match.Until(() => !brain.Hold, 10), brain.underSnipeDuration, brain.underSnipeDuration + .5f);
        Assert.True(arena.Hurt > before);
        Assert.Equal(2, arena.Match.Until(() => !brain.bUnderSniping), .1f);
    }

    [Fact]
    public void A_machines_lights_are_red_or_blue_and_go_out_with_it()
    {
        using var arena = new Arena();
        var drone = arena.SpawnIdle(Monster.RifleDrone, new(0, 3, 9));
        var brain = (GeneralBotAIController)drone.Controller!;
        (brain.LED_Red_Name, brain.LED_Blue_Name) = (["Rotor L"], ["Rotor R"]);
        // FindLED turns the names into the led_Red and led_Blue lists, so the names must be set
        // before it and the lights switched after it.
        brain.FindLED();
        brain.LedOnOff(bRed: false);
        Assert.Equal((false, true), (brain.led_Red.Single().Active, brain.led_Blue.Single().Active));
        arena.Hit(drone, drone.fHealth_s);
        // No time is played after the deadly hit, so the light must go out in the course of the
        // hit itself.
        Assert.False(brain.led_Blue.Single().Active);
    }

    // Seconds that one of them alone needs for a recruit who stands in the open and does not fight back. They come in threes and fours.
    [Theory]
    [InlineData(Monster.RifleDrone, 3, 14, 25), InlineData(Monster.GunDrone, 3, 14, 45), InlineData(Monster.Sentry, 0, 14, 22)]
    [InlineData(Monster.Raider, 0, 14, 27), InlineData(Monster.Brute, 0, 14, 22), InlineData(Monster.Sharpshooter, 0, 25, 40)]
    public void A_monster_is_a_danger_but_leaves_time_to_answer(int monster, float height, float distance, float seconds)
    {
        const float Life = 1000;
        using var arena = new Arena();
        arena.Spawn(monster, new(0, height, distance));
        // An expected 25 seconds allows 15 to 37.5. The limit of 200 lies far above the widest
        // range, 67.5 for the gun drone, so a slow monster fails by its measured time.
        Assert.InRange(arena.Match.Until(() => arena.Hurt >= Life, 200), seconds * .6f, seconds * 1.5f);
    }

    [Fact]
    public void A_flag_that_holds_the_fire_is_lowered_when_the_skills_first_volley_is_over()
    {
        using var arena = new Arena();
        var body = arena.SpawnIdle(Monster.Anvil, new(0, 0, 10));
        // Only the first event has a length, 1 second, and the flag must fall when it is over. The
        // flag is raised before the routine runs, since otherwise Until would return at once with
        // a time below .95.
        var (mind, skill) = ((GeneralBotAIController)body.Controller!, new ovSkillRange { fireEvents = [new() { duration = 1 }, new()] });
        body.Animator!.SetBool("Gun", true);
        mind.Run(mind.CheckFireEventAttackTime(skill, "Gun"));
        Assert.InRange(arena.Match.Until(() => !body.Animator.GetBool("Gun")), .95f, 1.1f);
    }

    [Fact]
    public void A_camera_that_looks_for_the_boss_sets_off_when_he_comes()
    {
        using var arena = new Arena("""
            <Object name="Dolly" at="0 3 0">
              <NodePath Nodes="0 3 0; 4 3 0; 8 3 0" /><MoveByMakePath /><MovingPath movePath="@" speed="4" isFindBoss="true" />
            </Object>
            """);
        var dolly = Scene.Find("Dolly")!;
        Assert.Equal(0, dolly.Position.X);
        var boss = arena.SpawnIdle(Monster.Anvil, new(0, 0, 20));
        arena.Match.Until(() => dolly.Position.X > 6);
        // A dot product above .95 means within about 18 degrees. The path runs along x and the
        // boss stands at z = 20, so a camera that merely looked along its path would fail.
        Assert.True(Vector3.Dot(dolly.Forward, Vectors.Normalise(boss.position - dolly.Position)) > .95f);
    }
}
