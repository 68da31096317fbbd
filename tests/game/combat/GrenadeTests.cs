/*
 * Throws each kind of grenade on a FiringRange and checks its flight, its burst and what it leaves
 * on soldiers, ground and screen. Most tests place soldiers around the spot 16 ahead of me, let
 * GoOff throw and wait for the burst, then play time and compare losses or effects. Where the
 * flight itself matters, they use Launch or Make directly. Match.Until waits for a condition
 * within a limit and returns the time it took, while Match.Play lets a fixed time pass.
 */
using System.Numerics;
using static Game.Tests.FiringRange;

namespace Game.Tests;

public sealed class GrenadeTests : IDisposable
{
    const int Frag = 11, Flash = 13, Fire = 14, Timer = 15, Pulse = 16, Gas = 17, Heal = 19;
    static readonly Vector3 spot = new(0, 0, 16);

    readonly FiringRange range = new();

    public void Dispose() => range.Dispose();

    /// <summary>
    /// Returns as soon as the burst is seen, with no time played after it, so callers can tell what
    /// happens at once from what comes later.
    /// </summary>
    Projectile GoOff(int record)
    {
        var grenade = range.Launch(record, spot, 12);
        range.Match.Until(() => grenade.bExploded, 5);
        return grenade;
    }

    [Fact]
    public void It_leaves_the_throwers_body_passes_a_mate_and_a_wall_and_lands_where_it_was_aimed()
    {
        // The wall stands half way and the mate half a metre short of the target, so both are in
        // the way.
        Wall(8, 2);
        range.Put(range.Mate, 0, 15.5f);
        var grenade = range.Make<Grenade>(Frag);
        // The second throw takes the same object again once it has switched itself off, so
        // Initialize has to undo what the first one left, bExploded included.
        for (int thrown = 0; thrown < 2; thrown++)
        {
            grenade.Object.Active = true;
            grenade.Initialize(false, null);
            grenade.SetInfomation(Chest(range.Me), spot, null, 0, 12, null);
            range.Match.Until(() => grenade.bExploded, 3);
            Assert.InRange(Vector3.Distance(grenade.explosionPoint, spot), 0, .4f);
            range.Match.Until(() => !grenade.Object.Active, 4);
        }
        Assert.Equal(0, Lost(range.Mate));
    }

    [Theory]
    [InlineData(Fire)]
    [InlineData(Gas)]
    public void No_sign_hangs_in_its_fire_or_gas_as_long_as_that_lasts(int record)
    {
        var burst = GoOff(record).position;
        // It still burns 3 seconds after the burst, and no longer after 7.
        range.Match.Play(3);
        Assert.True(Trace.BurnsAt(burst));
        range.Match.Play(4);
        Assert.False(Trace.BurnsAt(burst));
    }

    [Fact]
    public void The_line_of_a_throw_ends_at_what_stops_it()
    {
        Wall(6, 8);
        var grenade = range.Make<Grenade>(Frag);
        (grenade.vStartPos, grenade.vEndPos) = (Chest(range.Me), spot);
        // Works from vStartPos and vEndPos, so both are set before.
        grenade.SimulPreCalculate(12);
        Vector3 end = grenade.arcSimul!.arcLine.Points[^1], mark = grenade.AreaEffect!.Position;
        // The wall's near face is at 5.99, so the line and its mark have to end there and not at
        // 16.
        Assert.InRange(end.Z, 5.7f, 6.1f);
        Assert.InRange(mark.Z, 5.7f, 6.1f);
    }

    [Fact]
    public void A_timed_one_lies_and_warns_until_its_fuse_ends_and_one_that_flies_too_far_bursts_in_the_air()
    {
        // The first wait below looks for a bounce sound that is playing, so effects must not be
        // muted.
        Core.Presenter.Get<SoundManager>()!._EffectMute = false;
        float thrown = Clock.Now;
        var timed = range.Launch(Timer, spot, 12);
        range.Match.Until(() => Scene.All<Sound>().Exists(sound => sound.Playing && sound.Clip!.Name.EndsWith("GrenadeBounce")), 2.4f);
        // Counted from the throw: at 2.5 seconds the fuse still holds, and the burst has to come
        // within another .7.
        range.Match.Until(() => Clock.Now - thrown >= 2.5f, 2.6f);
        Assert.True(timed.WarningEffect!.Active && !timed.bExploded && Vector3.Distance(timed.position, spot) < .6f, $"{timed.position}");
        range.Match.Until(() => timed.bExploded, .7f);

        var far = (Grenade)range.Launch(Frag, spot, 12);
        // Lowers the 30 set by Launch. At speed 12 a flight of 7 takes about .6 seconds, when the
        // arc is still above its starting height of 2.
        far.MaxFlyDistance = 7;
        range.Match.Until(() => far.bExploded, 1);
        Assert.True(far.position.Y > 2);
    }

    [Theory, InlineData(Frag, 2, true), InlineData(Fire, 2, true), InlineData(Frag, 1, false)]
    public void Its_fire_lights_what_is_near_from_the_middle_quality_on(int record, int level, bool lit)
    {
        // Set before the throw, so that it is in force when the burst makes its light.
        Core.Singleton.Get<Option>()!.SaveGraphicQuality(level);
        var burst = GoOff(record).explosionPoint;
        range.Match.Play(.15f);
        Assert.Equal(lit, Scene.All<Lamp>().Exists(lamp => !lamp.Still && lamp.Intensity > 1 && Vector3.Distance(lamp.Object.Position, burst) < 2));
    }

    /// <summary>
    /// The first is shot .2 seconds into its flight, the timed one after 2, before its fuse has
    /// ended.
    /// </summary>
    [Theory, InlineData(Frag, .2f), InlineData(Timer, 2)]
    public void One_that_is_shot_goes_off_at_once_and_only_then(int record, float flown)
    {
        var grenade = range.Launch(record, spot, 12);
        range.Match.Play(flown);
        var enemy = range.Put(range.Enemy, grenade.position.X + 1, grenade.position.Z);
        grenade.ModifyHealth(-1000);
        Assert.True(grenade.bExploded && grenade.ExplosionEffect!.Active);
        float lost = Lost(enemy);
        // Longer than the timed one's fuse had left, so a second burst would show as a greater
        // loss.
        range.Match.Play(4);
        Assert.True(lost > 0 && Lost(enemy) == lost, $"{lost}, then {Lost(enemy)}");
    }

    [Fact]
    public void Where_it_burst_the_ground_stays_black_after_its_smoke_has_gone()
    {
        var grenade = GoOff(Frag);
        range.Match.Until(() => !grenade.Object.Active, 4);
        var scorch = Assert.Single(Scene.All<Particles>(), particles => particles.Alive && particles.Effect!.Name.EndsWith("Scorch"));
        Assert.InRange(Vector3.Distance(scorch.Object.Position, grenade.explosionPoint), 0, 1);
        range.Match.Play(10);
        Assert.False(scorch.Alive);
    }

    [Fact]
    public void Gas_is_for_men_and_the_pulse_for_machines()
    {
        CharacterHuman man = range.Put(range.Enemy, 2, 16), machine = range.Put(range.OtherEnemy, -2, 16);
        machine.eActorArmorType = EArmorType.Mechanic;
        GoOff(Pulse);
        Assert.True(Lost(man) == 0 && Lost(machine) > 0);
        Assert.NotNull(man.Object.Find("Crackles(Clone)"));

        machine.InitHealth();
        var gas = GoOff(Gas);
        // No time has passed since the burst, so this loss is the first pulse alone, and the man
        // leaves the cloud with it. Ten more reach him outside, 11 in all.
        float pulse = Lost(range.Put(man, 20, 0));
        Assert.NotNull(man.Object.Find("Gassed(Clone)"));
        range.Match.Until(() => !gas.Object.Active, 8);
        Assert.Equal(11, Lost(man) / pulse, .01f);
        Assert.Equal(0, Lost(machine));
        Assert.Null(man.Object.Find("Gassed(Clone)"));
    }

    [Fact]
    public void Fire_burns_for_its_time_and_healing_stops_at_full_health()
    {
        var enemy = range.Put(range.Enemy, 2, 16);
        GoOff(Fire);
        range.Match.Play(5.2f);
        float lost = Lost(enemy);
        range.Match.Play(1.5f);
        Assert.True(lost is > 600 and < 900 && Lost(enemy) == lost, $"{lost}");

        CharacterHuman me = range.Me, mate = range.Put(range.Mate, -2, 16);
        (mate.fHealth_s, me.fHealth_s) = (300, 300);
        GoOff(Heal);
        Assert.Equal((300 + .4f * mate.Status!.MaxHealth, 300, lost), (mate.fHealth_s, me.fHealth_s, Lost(enemy)));
        GoOff(Heal);
        // Two helpings on top of 300 make 300 + .8 of the maximum, which reaches full health for a
        // maximum of up to 1500.
        Assert.Equal(0, Lost(mate));
    }

    [Fact]
    public void An_enemys_flash_whitens_my_screen_for_its_time_and_a_second_one_begins_anew()
    {
        var flash = range.Launch(Flash, spot, 12);
        // Changed in flight, because Launch makes me the owner.
        flash.OwnerActor = range.Enemy;
        range.Put(range.Me, 4, 16);
        range.Match.Until(() => flash.bExploded, 3);
        var white = flash.Object.InChildren<ScreenPicture>()!;
        Assert.True(white.IsOn && white.Color.A > .45f);
        range.Match.Play(1);
        // Going dark 2 seconds after this call shows that the time starts over, and that the rest
        // of the first flash is not added.
        flash.Object.Get<FlashBangEffect>()!.FlashBangOccur(2);
        Assert.Equal(2, range.Match.Until(() => !white.IsOn), .1f);
    }

    [Theory, InlineData(Flash, "Stagger"), InlineData(Fire, "Burn")]
    public void Whom_a_flash_reaches_is_seen_to_reel_and_who_burns_to_beat_at_the_flames(int record, string move)
    {
        var enemy = range.Put(range.Enemy, record == Fire ? 1 : 2, 16);
        int blast = enemy.Animator!.LayerIndex("Blast");
        GoOff(record);
        range.Match.Until(() => enemy.Animator.State(blast).Is(move), .7f);
        // The flames may kill him, so his death ends the wait as well as the layer's return to
        // Still.
        range.Match.Until(() => enemy.IsDead() || enemy.Animator.State(blast).Is("Still"), 8);
    }
}
