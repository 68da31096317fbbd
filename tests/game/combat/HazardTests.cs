/*
 * Plays out dangers other than aimed bullets (beams, a ring of fire, a striking box, dropped
 * bombs) and a mover on paths. The tests set objects up by hand on one shared range, let
 * range.Match run simulated time, and then read what the objects and soldiers have become. xUnit
 * builds a new instance of the class for each test and disposes it afterwards, so no test sees
 * another's scene. Within a test the order counts, because each call that plays time moves the
 * whole scene on.
 */
using System.Numerics;
using static Game.Tests.FiringRange;

namespace Game.Tests;

public sealed class HazardTests : IDisposable
{
    readonly FiringRange range = new();

    public void Dispose() => range.Dispose();

    [Fact]
    public void Beams_sweep_as_their_patterns_say()
    {
        range.Create("FX_Fire", "BeamLine");
        var beam = range.Create("PJ_Beams", "Beam").Get<Radiation>()!;
        Vector3 from = new(0, 2, 0), to = new(0, 0, 12);

        Fire(RadiationHitGroupType.SpreadSideLineOnce, 6);
        // Read before a frame has run, so this is the direction in which the sweep starts. A
        // single sweep must end at its mirror image, -side.
        float side = beam.FireDirection.X;
        Assert.Equal(1, range.Match.Until(() => !beam.Active), .05f);
        Assert.Equal(-side, beam.FireDirection.X, .01f);

        Fire(RadiationHitGroupType.SpreadSideLineRepeat, 6);
        range.Match.Play(2);
        // One crossing took 1 s above, so after 2 s at the same speed a repeating beam has gone
        // over and back, and stands at its first side again.
        Assert.True(beam.Active && MathF.Abs(beam.FireDirection.X - side) < .03f);

        Fire(RadiationHitGroupType.SpreadFrontLine, 6);
        // This pattern starts straight down and runs out along the floor. The 12 units to the
        // target at speed 6 take 2 s, hence the limit of 2.1.
        Assert.Equal(-1, beam.FireDirection.Y, .001f);
        range.Match.Until(() => !beam.Active, 2.1f);
        Assert.True(Vectors.Angle(beam.FireDirection, to - from) < 1);

        Fire(RadiationHitGroupType.FollowingTarget, 6);
        range.Match.Play(1);
        Assert.True(beam.Active);

        Fire(RadiationHitGroupType.SpreadSideLineOnce, 0);
        // At speed 0 a sweep would make no progress, so the beam has to close almost at once
        // instead of waiting for an end that cannot come.
        range.Match.Until(() => !beam.Active, .05f);

        void Fire(RadiationHitGroupType type, float speed) => beam.SetBulletInfo(from, to, Vectors.Normalise(to - from), 3, speed, type);
    }

    [Fact]
    public void A_beam_burns_a_line_into_the_floor_that_outlasts_it()
    {
        range.Create("FX_Fire", "BeamPlough");
        var beam = range.Create("PJ_Beams", "Plough").Get<Radiation>()!;
        beam.SetBulletInfo(new(0, 2, 0), new(0, 0, 12), Vector3.UnitZ, 1, 6, RadiationHitGroupType.SpreadFrontLine);
        range.Match.Play(1);
        var burn = Scene.All<Particles>().FindLast(mark => mark.Effect!.Name.EndsWith("/Burn"))!;
        Assert.True(burn.Playing);
        // After 1 s at speed 6 the burning point is 6 units along the 12 unit line. The comparer
        // accepts half a unit of difference.
        Assert.Equal(new(0, 0, 6), burn.Object.Position, (a, b) => Vector3.Distance(a, b) < .5f);
        beam.Terminate();
        range.Match.Play(.5f);
        // Ending the beam only stops the mark from playing. It must still be alive half a second
        // later, which is how the burn outlasts its beam.
        Assert.True(!burn.Playing && burn.Alive);
    }

    [Fact]
    public void Behind_cover_a_beam_goes_on_as_a_thread()
    {
        range.Create("FX_Fire", "BeamLance");
        Wall(3, 1.2f);
        var beam = range.Create("PJ_Beams", "Lance").Get<Radiation>()!;
        beam.SetBulletInfo(new(0, .6f, 0), new(0, .6f, 9), Vector3.UnitZ, 1, 6, RadiationHitGroupType.OnePoint);
        range.Match.Play(.1f);
        // The height picks out the strike of this beam, which is fired level at .6 and so meets
        // the wall of height 1.2.
        var strike = Scene.All<BeamStrike>().Find(strike => strike.Object.Position.Y is > .5f and < .7f)!;
        Assert.InRange(strike.beam.Points[1].Z, 2, 3);
        // The wide beam stops just before the wall at 3, and the thread has to take over at
        // exactly that point, or a gap would show.
        Assert.Equal(strike.beam.Points[1], strike.thread.Points[0]);
        Assert.True(strike.thread.StartWidth < strike.beam.StartWidth / 3);
    }

    [Fact]
    public void A_ring_of_fire_burns_once_as_it_passes_and_spares_who_is_behind_cover()
    {
        CharacterHuman open = range.Put(range.Enemy, 0, -4), covered = range.Put(range.OtherEnemy, 0, 4);
        Wall(3, 1.2f);
        covered.Animator!.Go("Cover", seconds: 0);
        // With the animator off he keeps the pose just set, so the ring meets him in the same
        // posture whenever it arrives.
        covered.Animator.Enabled = false;
        var ring = range.Create("PJ_Beams", "FireRing").Get<FireCircle>()!;
        ring.InitialFireCircle(range.Me, new() { BulletSpeed = 8, spreadDistance = 17, damageInfo = new() { fAbsoluteDamage = 100 } });
        range.Match.Play(.7f);
        // He has lost nothing yet, so the harm comes with the passing ring and not with its start.
        Assert.Equal(0, Lost(open));
        range.Match.Until(() => !ring.Object.Active, 1.4f);
        // One burn is worth about 100. A second one while the ring crosses him would take the loss
        // far over 105.
        Assert.InRange(Lost(open), 80, 105);
        Assert.Equal(0, Lost(covered));
    }

    [Fact]
    public void A_blow_tells_of_each_enemy_once_and_ends_by_itself()
    {
        range.Put(range.Enemy, 0, 1);
        range.Put(range.Mate, .5f, 1);
        var reach = new SceneObject("Blow") { Position = new(0, 1, 1) };
        reach.Add<BoxCollider>().Trigger = true;
        var blow = reach.Add<AttackBox>();
        blow.Init(range.Me);
        range.Match.Frames();
        // A box that is set up but not started switches its object off within a frame, so it
        // cannot strike before StartAttackBox.
        Assert.False(reach.Active);

        blow.SetAttackBoxSize(new(2));
        blow.StartAttackBox(.3f);
        Assert.Equal(.3f, range.Match.Until(() => !reach.Active), .03f);
        // More than ten contacts are noted in .3 s, yet the enemy is listed once and the mate, who
        // stands in the box too, not at all.
        Assert.True(blow.collidedlist.Count > 10);
        Assert.Equal([range.Enemy], blow.attackedActor);
    }

    [Fact]
    public void Bombs_fall_once_the_hazard_is_activated_and_burst_on_the_ground()
    {
        var hazard = new SceneObject("Hazard") { Position = new(10, 12, 10), Forward = -Vector3.UnitY }.Add<FallBombControl>();
        (hazard.minCoolTime, hazard.maxCoolTime, hazard.fallBombPosition) = (2, 2, [hazard.Object]);
        hazard.fallBombObject = range.Create("PJ_Bombs", "FallingBomb");
        hazard.fallBombObject.Active = false;
        // Both cool times are 2, which takes chance out. Three seconds would be enough for a bomb
        // if the hazard ran without being activated.
        range.Match.Play(3);
        Assert.Empty(Scene.All<FallBomb>());

        hazard.OnActorEvent(new(EActorEvent.Activate));
        range.Match.Play(3);
        // Three seconds hold one cool time of 2 but not two, so exactly one bomb is out. The
        // inactive template is not counted.
        var bomb = Assert.Single(Scene.All<FallBomb>());
        Assert.True(bomb.explosionObject!.Active && MathF.Abs(bomb.Object.Position.Y) < .6f);
    }

    [Fact]
    public void A_path_mover_eases_in_pauses_coasts_and_ends_a_path_without_length_at_once()
    {
        var mover = new SceneObject("Mover").Add<MoveByMakePath>();
        mover.SetPathByVertexList([new(0, 0, 0), new(0, 0, 10), new(0, 0, 20), new(0, 0, 30)]);
        mover.StartMove(mover.Object, 5, false, false, false);
        // At full speed 2 s would bring 10 units. Gathering speed evenly from 0 to 5 gives half of
        // that, 5.
        Assert.Equal(5, Way(2), .1f);
        mover.bPause = true;
        Assert.Equal(0, Way(1));
        (mover.bPause, mover.bMove) = (false, false);
        // With bMove off he is not stopped dead: slowing evenly from 5 to 0 over 2 s covers 5
        // units, and the third second adds nothing.
        Assert.Equal(5, Way(3), .1f);

        mover.MakePath(new(0, 0, 30), Vector3.Zero, new(0, 1, 1), 0, 30, 0, 8, true);
        // The cast cuts off fractions, so 7 stands for a height from 7 to just under 8. The path
        // climbs to 8 and comes down to 0.
        Assert.Equal([0, 7, 8, 0], mover.itPath.Nodes.ConvertAll(node => (int)node.Y));

        // Two equal points give a path of length 0, on which no share of the way can be worked
        // out. Arrival has to come within one frame, at that very point.
        mover.SetPathByVertexList([Vector3.One, Vector3.One]);
        mover.StartMove(mover.Object, 5, false, false, false);
        range.Match.Frames();
        Assert.True(mover.bArrive && mover.Object.Position == Vector3.One);

        float Way(float seconds)
        {
            float before = mover.Object.Position.Z;
            range.Match.Play(seconds);
            return mover.Object.Position.Z - before;
        }
    }
}
