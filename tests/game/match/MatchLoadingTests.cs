/*
 * Loads whole matches, and once a level without a mode, and checks what stands in them before or
 * shortly after play begins. Most tests build their own match from the depot level, look objects
 * up through the static Scene, and end with the match's list of problems, which has to be empty.
 * The last but one goes the other way and shuts the scene down to see that the static references
 * are cleared too.
 */
using System.Linq;

namespace Game.Tests;

/// What stands in the level when a match has been loaded.
public sealed class MatchLoadingTests
{
    [Fact]
    public void Everybody_stands_armed_at_the_start_of_his_seat()
    {
        using var match = Depot.Teams(bots: 9);
        // Seats count from 1, but the Start objects and the Soldiers array count from 0, so seat 1
        // belongs to Start0 and Soldiers[0].
        for (int seat = 1; seat <= 10; seat++)
        {
            var soldier = match.Soldiers[seat - 1];
            Assert.Equal(0, System.Numerics.Vector3.Distance(Scene.Find($"Start{seat - 1}")!.Position, soldier.Object.Position), .3f);
            Assert.Same(soldier, match.Battle.GetActor(new BattleSeat(seat).PlayerActorID));
            Assert.Same(soldier.currentWeapon, match.Battle.GetActor(new BattleSeat(seat).EquipActorID(0)));
            Assert.Equal(seat == 1, soldier.currentWeapon!.bMyWeapon);
            // Only seats 1 to 5, the player's side, need a marker on the map; for the others
            // either state passes.
            Assert.True(soldier.Marker!.Active || seat > 5, "The map shows no mate.");
        }
        Assert.Equal(match.Soldiers[5..], match.Battle.teamInfos[0].enemies);
        Assert.True(Util.IsHost());
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void Only_the_modes_own_part_of_the_level_stays()
    {
        using var match = Depot.Teams();
        Assert.NotNull(Scene.Find("Initial_Level_DeathMatch"));
        Assert.Null(Scene.FindAny("Initial_Level_Demolition"));
    }

    [Fact]
    public void An_unknown_weapon_or_soldier_costs_only_itself()
    {
        var plan = new BotMatchPlan { Bots = 2, Weapons = ["AR99999", "AS01101"],
            Prepare = room => room.Players[1].CharInven!.itemcode = "CZ99999" };
        using var match = new LocalMatch(LocalMatch.Desert, plan: plan);
        // Of three soldiers the one with the unknown item code is left out, and the player gets
        // 1101 from the second weapon, since the first is unknown.
        Assert.Equal((2, 1101), (match.Soldiers.Length, match.Me.currentWeapon!.iFactoryIndex));
        // What loading has reported is dropped, so that only the ten seconds of play are judged.
        match.Problems.Clear();
        match.Play(10);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void A_level_opened_without_a_mode_gets_the_test_soldier()
    {
        using var stage = LocalMatch.OfTheLevel(Depot.Name, content: Depot.With());
        Assert.Equal((101, 511, null),
            (stage.Registry.BattleRoom.OVBattleInfo!.iFactoryIndex, stage.Me.currentWeapon!.iFactoryIndex, stage.Scene.GameMode));
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Nothing_of_a_battle_outlives_it()
    {
        using var match = Depot.Teams();
        match.Scene.Terminate();
        match.Frames(2);
        Assert.Empty(Scene.All<GameActor>());
        Assert.True(GameUI.instance == null && GameCamera.Current == null && GameInfo.Current == null);
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void The_effects_of_soldiers_and_weapons_are_there_when_play_begins()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        var resources = Core.Presenter.Get<ResourceManager>()!;
        // The weapon's directory is checked as a bundle along with the soldier's own, and the
        // bundle's name is the message on failure.
        Assert.All([.. match.Me.EffectBundles, match.Me.currentWeapon!.dirName], bundle => Assert.True(resources.IsLoaded(bundle), bundle));
        Assert.True(match.Me.targetWaypointPrefab != null);
    }
}
