/*
 * Runs skill rows from the game's tables in a small match between a user and an enemy. The
 * constructor gives the user the extra bones that these attacks start from and sets the enemy's
 * health to 9000. Use teaches and starts a skill, then raises the animation events by hand. The
 * match is stepped until the expected effect or a time limit, and health, leftover beams and
 * reported problems are checked.
 */
using System.Numerics;

namespace Game.Tests;

/// The monsters' rows, each used by a soldier who has been given a machine's bones and boxes.
public sealed class MonsterSkillTests : IDisposable
{
    readonly SkillYard yard = new();

    public void Dispose() => yard.Dispose();

    public MonsterSkillTests()
    {
        // The skills look these bones up by name, so a changed name here would leave an attack
        // without its starting point.
        foreach (var (bone, height) in ((string, float)[])[("Muzzle", 2.4f), ("Claw", 1), ("Eye", 3), ("Tube L", 5), ("Tube R", 5)])
            new SceneObject(bone, yard.Me.Object).LocalPosition = new(0, height, .8f);
        yard.Enemy.InitHealth(9000);
    }

    /// <summary>
    /// Starts the skill with the enemy as target and asserts that it was accepted. The returned
    /// skill is still running in most cases, so the caller has to step the match further.
    /// </summary>
    ovSkillInfo Use(int key)
    {
        var skill = yard.Teach<ovSkillInfo>(yard.Me, key);
        var param = new SkillParam();
        // The check runs on the empty param first and the target is written afterwards, so
        // StartSkill gets the enemy and his position whatever the check has put there.
        skill.CheckSkillUsable(param, true);
        (param.actorVar1, param.vectorVar[0]) = (yard.Enemy, yard.Enemy.position);
        Assert.True(yard.Me.skillManager.StartSkill(skill, true, param));
        // Two frames let the skill begin before the events arrive, since an event raised too early
        // would find nothing waiting for it.
        yard.Match.Frames(2);
        foreach (string told in (string[])["Shoot", "Strike"]) yard.Me.OnAnimEvent(told);       // as the monsters' clips would
        return skill;
    }

    /// <summary>
    /// Waits for the first loss of health and then for the end of the skill. After that no beam may
    /// be left active, the user must not still be held in rotation, and his own health must be
    /// full. It relies on the enemy standing at 9000 when called.
    /// </summary>
    void AssertHurtsAndEnds(ovSkillInfo skill)
    {
        yard.Match.Until(() => yard.Enemy.fHealth_s < 9000, 8);
        yard.Match.Until(() => !skill.IsPlaying, 6);
        Assert.DoesNotContain(Scene.All<Radiation>(), beam => beam.Active);
        Assert.False(yard.Me.Controller!.bObjectRotateInBot);
        Assert.Equal(yard.Me.Status!.MaxHealth, yard.Me.fHealth_s);
        Assert.Empty(yard.Match.Problems);
    }

    public static TheoryData<int> FromAfar =>
        [4010, 4011, 4020, 4021, 4022, 4023, 4024, 4025, 4026, 4030, 4031, 4032, 4033, 4034, 4040, 4041, 4042, 4050, 4051, 4071, 4072];

    [Theory, MemberData(nameof(FromAfar))]
    public void An_attack_from_afar_hurts_its_target_and_ends(int key) => AssertHurtsAndEnds(Use(key));

    [Theory, InlineData(4028), InlineData(4060), InlineData(4061)]
    public void An_attack_from_close_by_hits_once(int key)
    {
        // Skill 4061 hits with the body, so its box hangs on the chest bone and reports as a
        // BodyCheckBox. The other two use an AttackBox, which must also be set as the user's
        // attackBox.
        var box = new SceneObject("Box", key == 4061 ? yard.Me.GetBoneTransform("Spine Chest") : yard.Me.Object) { Layer = 0 };
        box.Add<BoxCollider>().Trigger = true;
        if (key == 4061) box.Add<BodyCheckBox>().Init(yard.Me);
        else (yard.Me.attackBox = box.Add<AttackBox>()).Init(yard.Me);
        // Puts the enemy 1.6 ahead, within reach of the box, and the two frames that follow let
        // the new position take effect before the attack.
        yard.Enemy.WarpPosition(yard.Me.position + yard.Me.forward * 1.6f);
        yard.Match.Frames(2);
        AssertHurtsAndEnds(Use(key));
        // The upper bound catches a box that hits again on later frames, as the summed loss would
        // then pass 620.
        Assert.InRange(9000 - yard.Enemy.fHealth_s, 100, 620);
    }

    [Fact]
    public void The_bombs_of_an_air_strike_are_harmless_and_its_end_hits_once()
    {
        var strike = (ovSkillBombing)Use(4042);
        // Waits for the closing action and then plays on a little. By then no bombs remain and the
        // enemy is still at 9000, so the damage seen afterwards comes from the end of the strike.
        yard.Match.Until(() => strike.currentActionName == "End");
        yard.Match.Play(.7f);
        Assert.Equal((0, 9000), (strike.RemainCount, yard.Enemy.fHealth_s));
        AssertHurtsAndEnds(strike);
    }

    [Fact]
    public void A_summoned_drone_appears_beside_its_owner_on_his_side_with_a_patrol_of_its_own()
    {
        var record = GameFactory.Find<ovMonsterInfo>(9)!;
        var (body, brain) = (SceneObject.NewTemplate("Drone"), SceneObject.NewTemplate("Brain"));
        body.Add<GameCharacter>();
        brain.Add<AIController>();
        // The template carries its own route of two points as a child, which the summoned copy
        // must take over.
        var route = new SceneObject("MoveGroup", body);
        route.Add<AIWayPointGroup>().WayPointTransforms = [new SceneObject("Ahead", route), new SceneObject("Behind", route)];
        (record.objPrefab, record.AIControllerPrefab, record.SkillIndices) = (body, brain, []);
        Use(200007);
        // The instance is found by the name of its template with the usual clone suffix.
        var drone = Scene.Find("Drone(Clone)")!.Get<GameCharacter>()!;
        var (ai, me) = ((AIController)drone.Controller!, yard.Me);
        Assert.True(ai.summonCalledCharacter == me && drone.IsSameTeam(me) && !drone.IsSameTeam(yard.Enemy));
        Assert.InRange(Vector3.Distance(drone.position, me.position + new Vector3(.8f, 0, .2f)), 0, .3f);
        var patrol = ai.currentWayPointGroup!;
        // The route must be detached from the drone. As a child it would move along with it, and
        // the drone could never reach a point.
        Assert.Null(patrol.Object.Parent);
        Assert.Equal(6, Vector3.Distance(patrol.WayPointTransforms[0]!.Position, patrol.WayPointTransforms[1]!.Position), .01f);
    }

    /// <summary>
    /// Compares exact types, so a row of a derived kind does not count for its base. A newly added
    /// skill class without a row fails here.
    /// </summary>
    [Fact]
    public void Every_kind_of_skill_has_a_row() =>
        Assert.DoesNotContain(typeof(ovSkillInfo).Assembly.GetTypes(),
            kind => kind.IsSubclassOf(typeof(ovSkillInfo)) && GameFactory.First<ovSkillInfo>(row => row.GetType() == kind) == null);

    [Fact]
    public void A_cloak_outlasts_its_skill_and_then_fades()
    {
        var cloak = Use(4052);
        // The skill ends first while the cloak still holds, and the cloak must then go by itself
        // within the limit of 6.
        yard.Match.Until(() => !cloak.IsPlaying);
        Assert.True(yard.Me.IsCloacking());
        yard.Match.Until(() => !yard.Me.IsCloacking(), 6);
    }

    [Fact]
    public void An_enemys_buff_looks_like_a_threat()
    {
        var skills = yard.Enemy.skillManager;
        skills.StartSkill(yard.Teach<ovSkillHpUp>(yard.Enemy, 4062), true, null);
        // The update of zero length lets the started skill run its first step without any time
        // passing, so the aura is there to be found.
        skills.Update(0);
        var aura = yard.Enemy.Object.InChildren<SideColors>()!.Object;
        Assert.Equal((false, true), (aura.Find("Friend")!.Active, aura.Find("Enemy")!.Active));
    }
}
