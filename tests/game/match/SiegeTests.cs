using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The end of a round about a bomb among ten soldiers, when few are left.
public sealed class SiegeTests() : ServedMatch(new LocalMatch("3vs3_warehouse", plan: new() { Mode = eGameMode.Normal_Team_Demolition_Mode, Bots = 9 }))
{
    [Fact]
    public void Two_attackers_get_the_last_defender_and_the_others_stay_at_their_bomb()
    {
        const float FarOff = 30, Close = 15, AtTheBomb = 20;      // metres
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        var bomb = match.Battle.currentLevelInfo!.demolitionBombList[0];
        var mates = match.Bots.Where(bot => bot.TeamID == Me.TeamID).ToArray();
        var last = Enemies.First(enemy => enemy.TeamID != Me.TeamID);
        foreach (var enemy in Enemies.Where(enemy => enemy.TeamID != Me.TeamID && enemy != last)) enemy._ProcessDead(null);
        last.Controller!.Pause = true;
        var points = match.Battle.currentLevelInfo.FindWayPoint().OrderBy(place => Vector3.Distance(place.Position, bomb.Object.Position))
            .Select(place => place.Get<WayPoint>()!).ToArray();
        foreach (var (mate, point) in mates.Zip(points)) mate.WarpToWaypoint(point);
        last.WarpToWaypoint(points.First(point => Vector3.Distance(point.position, bomb.Object.Position) > FarOff));
        match.Frames(2);
        foreach (var mate in mates) ((MercenaryAIController)mate.Controller!).SightRange = 0;
        bomb.InstallBomb(true);
        ((DemolitionMode)match.Mode).CountdownTime = 40;
        match.Until(() => mates.Count(mate => Vector3.Distance(mate.position, last.position) < Close) == 2, 30);
        Assert.Equal(2, mates.Count(mate => Vector3.Distance(mate.position, bomb.Object.Position) < AtTheBomb));
    }

    [Theory, InlineData(0), InlineData(1)]
    public void In_the_first_round_they_go_to_the_site_that_lies_before_the_player(int place)
    {
        var site = match.Battle.currentLevelInfo!.demolitionBombList[place];
        Me.RotateViewLookAt(site.Object.Position, false, false);
        Begin();
        Assert.Equal(site, MercenaryAIController.SiteOfMates(Me));
    }

    [Fact]
    public void A_mate_says_to_which_site_they_go()
    {
        Begin();
        var site = MercenaryAIController.SiteOfMates(Me);
        Assert.NotNull(site);
        match.Until(() => Sight.Reads($"Bomb site {site.Object.Name}"));
    }
}
