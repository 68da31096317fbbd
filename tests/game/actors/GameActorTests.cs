/*
 * Checks rules that actors share: when they start, how health and armour add up, who is a friend,
 * and what shields, volumes and training targets do. One Skirmish per test gives the scene and its
 * frames; xUnit builds the class anew for each case, so nothing done to a character carries over.
 * Objects made directly with SceneObject are driven by the same frames.
 */
using System.Numerics;

namespace Game.Tests;

public sealed class GameActorTests : IDisposable
{
    readonly Skirmish fight = new(eGameMode.AI_Team_DeathMatch_Mode);

    public void Dispose() => fight.Dispose();

    /// <summary>
    /// Writes one letter per call, so that the order and the number of calls can be read from a
    /// single string.
    /// </summary>
    sealed class Diary : GameActor
    {
        public string Entries = "";
        public override void StartActor() => Entries += "S";
        public override void ActorTick(float timeDelta, float timeCurrent) => Entries += "t";
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_actor_starts_once_and_before_its_first_tick_even_if_it_is_hidden_in_between(bool hidden)
    {
        var actor = new SceneObject().Add<Diary>();
        fight.Frames();
        // Adding the component and playing one frame does not start it yet, which leaves a gap in
        // which it can be hidden.
        Assert.Equal("", actor.Entries);
        actor.Object.Active = !hidden;
        fight.Frames(2);
        actor.Object.Active = true;
        fight.Frames(3);
        // Exactly one start, followed by at least one tick and nothing else.
        Assert.Matches("^St+$", actor.Entries);
    }

    [Fact]
    public void Healing_beyond_the_maximum_raises_it_and_damage_is_not_stopped_at_zero()
    {
        var actor = fight.Me<GameCharacter>();
        actor.ModifyHealth(50);
        // Health was 100 of 100; healing by 50 lifts the maximum along with it instead of being
        // cut off.
        Assert.Equal((150f, 150), (actor.fHealth_s, actor.Status!.MaxHealth));
        actor.ModifyHealth(-200);
        Assert.Equal((-50f, true), (actor.fHealth_s, actor.IsDead()));
    }

    [Fact]
    public void New_armour_takes_the_place_of_the_old_and_leaves_other_abilities()
    {
        var actor = fight.Me<GameCharacter>();
        actor.AddAbility(EAbilityType.Armor, 1);
        // The empty place in the list must be passed over.
        actor.SetupArmors([Armour(10), null]);
        actor.SetupArmors([Armour(200)]);
        // The ability of 1 stays and the 200 replaces the 10; armour that piled up would give 211.
        Assert.Equal(201, actor.Status!.Armor);

        static ActorArmor Armour(int value) => new(null, 1) { armorAbilities = { new() { eAbility = EAbilityType.Armor, Value = value } } };
    }

    [Fact]
    public void Team_mates_are_friends_only_in_team_play_and_training_targets_never()
    {
        var (me, mate) = (fight.Me<GameCharacter>(), fight.Join<GameCharacter>(11, ePlayerStatus.AI));
        Assert.True(me.IsSameTeam(mate));
        Assert.False(me.IsSameTeam(fight.Join<GameCharacter>(12, ePlayerStatus.AI, 1)));
        mate.Object.Tag = GameTags.Target;
        Assert.False(me.IsSameTeam(mate));
        mate.Object.Tag = "Player";
        // Changes the mode under the running fight: the two still have the same team number, but
        // it no longer makes them friends.
        Skirmish.Play(eGameMode.AI_Individual_DeathMatch_Mode);
        Assert.False(me.IsSameTeam(mate));
    }

    [Fact]
    public void A_shield_protects_only_who_stands_under_it_and_only_for_its_time()
    {
        var (me, enemy) = (fight.Me<GameCharacter>(), fight.Join<GameCharacter>(12, ePlayerStatus.AI, 1));
        var dome = new SceneObject().Add<SelfCheckDeActive>();
        var shell = dome.Object.Add<ShellFlash>();
        (dome.shieldRadius, shell.radius, shell.height, shell.flash) = (2, 2, 0, new SceneObject().Add<Particles>());
        dome.OnObjectActive(1, me);
        Assert.False(CanBeHit());
        Assert.Equal(new(2, 0, 0), shell.flash.Object.Position);        // it lights up towards the shooter
        // Three metres from the middle is outside the radius of two.
        me.Warp(new(3, 0, 0));
        fight.Frames();
        Assert.True(CanBeHit());
        me.Warp(default);
        fight.Seconds(1.1f);
        // He is back in the middle, so only the end of the shield's one second can have laid him
        // open.
        Assert.True(CanBeHit());
        Assert.False(dome.Object.Active);

        // The attack's own result says whether the shield let it through; the shot's direction is
        // also the one in which the shell lights up.
        bool CanBeHit() => enemy.ExecuteAttack(me, new(), default, Vector3.UnitX, EHitBox.None, null, "", out _);
    }

    /// <summary>
    /// The border of the box belongs to it, that of the sphere does not. The capsule is measured as
    /// an upright cylinder: (.49, .99) counts as inside, though it is about .69 from the middle of
    /// the upper cap, whose radius is .5.
    /// </summary>
    [Theory]
    [InlineData(typeof(BoxCollider), .5f, .5f, true)]
    [InlineData(typeof(BoxCollider), .51f, 0, false)]
    [InlineData(typeof(SphereCollider), .5f, 0, false)]
    [InlineData(typeof(CapsuleCollider), .49f, .99f, true)]
    [InlineData(typeof(CapsuleCollider), 0, 1.01f, false)]
    public void A_volume_knows_what_is_inside(Type shape, float x, float y, bool inside)
    {
        // Away from the origin, so that a check which forgets the volume's own position fails.
        var place = new SceneObject { Position = new(4, 0, 0) };
        if (place.Add(shape) is CapsuleCollider capsule) (capsule.Height, capsule.Radius) = (2, .5f);
        var volume = place.Add<ActorVolume>();
        volume.SetupColliderCheck();
        Assert.Equal(inside, volume.Inside(new(4 + x, y, 0)));
    }

    [Fact]
    public void A_training_target_rises_and_goes_once_it_has_fallen()
    {
        var dummy = new SceneObject().Add<TrainingDummyStandingRotation>();
        fight.Frames();
        // It starts flat, its up axis pointing along -Z, and needs up to a second to stand.
        Assert.True(dummy.Object.Up.Z < -.99f);
        fight.Seconds(1);
        Assert.True(Vectors.Angle(dummy.Object.Up, Vector3.UnitY) < .1f);
        dummy.FallBackward(true);
        fight.Seconds(1);
        Assert.True(dummy == null);
    }
}
