/*
 * Checks how drums, barricades, gates and boxes behave when they are shot, block a way or are
 * walked into. Tests on a ScriptStage write their props as XML, look them up by name through the
 * static import, act on them and let match time pass before asserting. Tests on a Depot match need
 * several soldiers, so they pause the bots and warp them to chosen places. The using declarations
 * matter, because disposing a ScriptStage also asserts that the match reported no problems.
 */
using System.Numerics;
using static Game.Tests.ScriptStage;

namespace Game.Tests;

/// Props and boxes where no server takes part.
public sealed class PropTests
{
    /// <summary>
    /// Attacks one piece directly through its collider, so neither aim nor weapon plays a part. The
    /// default damage breaks a piece of the props used here in one go; pass less to see what is
    /// left of it.
    /// </summary>
    internal static void Shoot(InteractiveObject prop, GameActor by, int piece = 0, float damage = 5000) =>
        prop.ExecuteAttack(by, prop.pieces[piece].colliderObject, default, new() { fAbsoluteDamage = damage });

    [Fact]
    public void A_drum_in_the_line_of_fire_explodes_kills_stops_no_more_shots_and_returns()
    {
        using var stage = new ScriptStage($"""
            <Object name="Drum" use="Props/Drum" at="0.7 1.2 12" returns="5" />
            <Object name="Wave" use="Script/Wave" at="3 0 12" monster="{Raider}" />
            """);
        var (raider, drum) = (stage.Spawn("Wave")[0], Get<InteractiveObject>("Drum"));
        // The ray starts at z 5 and is 10 long, so it ends at z 15 and passes the drum at z 12.
        // Its answer has to change as the drum goes and comes back.
        bool Stops() => Physics.Ray(new(.7f, 1.7f, 5), Vector3.UnitZ, out _, 10, GameRayCheckLayer.GroundLayerMask);
        Assert.True(Stops());
        Input.FeedKey(Key.MouseLeft, true);
        stage.Match.Until(() => !drum.IsAlive);
        Input.FeedKey(Key.MouseLeft, false);
        stage.Match.Frames();
        Assert.Equal((true, false, 1), (raider.IsDead(), Stops(), stage.Me.kill));
        stage.Match.Play(5.1f);
        Assert.True(drum.IsAlive && Stops());
    }

    [Fact]
    public void On_the_range_a_practice_grenade_blows_up_the_drum_beside_it()
    {
        const int Practice = 12;
        using var stage = new ScriptStage("""
            <Object name="Near" use="Props/Drum" at="0 0 14" />
            <Object name="Far" use="Props/Drum" at="8 0 14" />
            """);
        var grenade = (Projectile)Arena.Loaded(GameFactory.Find<ovProjectileInfo>(Practice)!).Create(
            -1, stage.Me.iActorID, stage.Me.uNetId, 1, 0, new(0, 2, 1), Quaternion.Identity)!;
        grenade.Initialize(false, null);
        grenade.SetTeam(stage.Me.teamInfo!);
        // The point (1, 0, 13) is about 1.4 m from Near at (0, 0, 14) and about 7.1 m from Far at
        // (8, 0, 14), so one drum must go and the other stay.
        grenade.ProjectileDamage(new(1, 0, 13), Vector3.UnitY, null, false);
        Assert.Equal((false, true), (Get<InteractiveObject>("Near").IsAlive, Get<InteractiveObject>("Far").IsAlive));
    }

    [Fact]
    public void A_barricade_breaks_piece_by_piece_and_closes_its_cover()
    {
        using var stage = new ScriptStage("""
            <Object name="Guard" use="Props/Guard" at="0 0 8" covers="@/Plan/B"><InteractiveObject defensivePower="2000" /></Object>
            """);
        var guard = Get<InteractiveObject>("Guard");
        int full = guard.pieces[0].health;
        Shoot(guard, Get<GameActor>("Ear"), damage: 100);
        // With a defensivePower of 2000 a hit of 100 costs 50 health.
        Assert.Equal(full - 50, guard.pieces[0].health);
        Shoot(guard, stage.Me);
        Assert.True(Scene.Find("LeftGone") != null && Get<WayPoint>("B").Usable);
        Shoot(guard, stage.Me, piece: 1);
        // The cover at B outlives the first piece and closes only with the second.
        Assert.True(Scene.Find("Wreck") != null && !Get<WayPoint>("B").Usable);
    }

    [Fact]
    public void Ways_lead_through_a_gate_once_it_has_gone()
    {
        // The gate is 40 wide and the floor 30, so no path can lead round it to z 7.
        using var stage = new ScriptStage("""
            <Object name="Gate" layer="LevelObject" at="0 0 4"><BoxCollider size="40 6 1" barsWay="true" /></Object>
            """);
        Assert.False(stage.Me.naviAgent!.FindPath(new(0, 0, 7), []));
        Scene.Find("Gate")!.Active = false;
        stage.RunAhead();
    }

    [Theory, InlineData(100, 0, 2001), InlineData(0, 100, 2003), InlineData(0, 0, 2005)]
    public void A_box_on_the_way_gives_the_help_that_was_drawn(int healing, int speed, int skill)
    {
        using var stage = new ScriptStage("""<Object name="Drop" use="Script/Box" at="0 0 7" />""");
        stage.Send("Drop");
        var box = Scene.First<GameItemBox>()!;
        // Leaves one outcome possible: 100 for healing or 100 for speed, and with nothing but
        // zeros the box gives buff 2005.
        box.reactChance.SetChance(healing, 0, speed, 0, 0);
        stage.Me.SetCurrentHealth(100);
        stage.RunAhead();
        stage.Match.Play(1.5f);
        // The local is never reassigned, so this can hold only because the comparison counts a box
        // that is gone as null.
        Assert.True(box == null);
        string told = GameUI.instance!.GameItemBoxEffectText.Reading;
        Assert.Equal(skill == 2001, told == "Health box: +300");
        Assert.NotEqual(told, GameUI.instance.uiNews.message.Reading);      // once is enough
        Assert.True(skill == 2001 ? stage.Me.fHealth_s > 300 : stage.Me.skillManager.RunningBuff(skill) != null);
    }

    /// <summary>
    /// Full health is 1000 here: from 800 only 200 of the 300 that a box can give fit in, and from
    /// 1000 nothing does.
    /// </summary>
    [Theory, InlineData(800, "+200"), InlineData(1000, "full health")]
    public void A_health_box_tells_what_it_really_gave(int health, string told)
    {
        using var stage = new ScriptStage("""<Object name="Drop" use="Script/Box" at="0 0 7" />""");
        stage.Send("Drop");
        Scene.First<GameItemBox>()!.reactChance.SetChance(100, 0, 0, 0, 0);
        stage.Me.SetCurrentHealth(health);
        stage.RunAhead();
        stage.Match.Play(1.5f);
        Assert.EndsWith(told, GameUI.instance!.GameItemBoxEffectText.Reading);
    }

    [Fact]
    public void One_shot_at_a_pair_of_drums_kills_and_the_players_deed_is_told()
    {
        using var match = Depot.Teams("""<Object use="Props/DrumPair" at="30 0 20" />""");
        match.PauseBots();
        var enemy = match.Soldiers[2];
        enemy.WarpPosition(new(31, 0, 21));
        match.Frames(2);
        Shoot(Scene.First<InteractiveObject>()!, match.Me);
        match.Play(.5f);
        Assert.True(enemy.IsDead());
        Assert.Equal((1, 1), (match.Me.kill, match.Registry.MyPlayer!.Report!.DrumKills));
    }

    [Fact]
    public void A_drum_does_not_return_beside_somebody_whom_it_could_hurt()
    {
        using var match = Depot.Teams("""<Object name="Drum" use="Props/Drum" at="30 0 20" returns="2" />""");
        match.PauseBots();
        Shoot(Get<InteractiveObject>("Drum"), match.Me);
        match.Soldiers[2].WarpPosition(new(31, 0, 20));
        match.Play(4);
        // Four seconds are well past the return time of 2, so it is the enemy one metre away who
        // keeps the drum from coming back.
        Assert.False(Get<InteractiveObject>("Drum").IsAlive);
        match.Soldiers[2].WarpPosition(new(60, 0, 20));
        match.Until(() => Get<InteractiveObject>("Drum").IsAlive, 2);
    }

    [Fact]
    public void Among_bots_a_drum_takes_a_share_of_the_enemies_health_only()
    {
        using var match = Depot.Teams("""<Object name="Drum" use="Props/Drum" at="30 0 20" />""");
        match.PauseBots();
        var (mate, enemy) = (match.Soldiers[1], match.Soldiers[2]);
        foreach (var soldier in (CharacterHuman[])[mate, enemy]) soldier.WarpPosition(new(31, 0, 20));
        match.Frames(2);
        float full = enemy.fHealth_s;
        Shoot(Get<InteractiveObject>("Drum"), match.Me);
        // The enemy keeps 35 percent, give or take one point, although Shoot deals 5000 to the
        // drum; the mate at the same spot stays at full health.
        Assert.Equal(.35f * full, enemy.fHealth_s, 1f);
        Assert.Equal(mate.backUpfHealth_s, mate.fHealth_s);
    }
}
