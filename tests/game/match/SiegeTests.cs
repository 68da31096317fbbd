/*
 * Sets up late or quiet moments of demolition rounds and checks what the computer's mates, or the
 * player's display, make of them. The base class gets a ready match of ten, in which the other
 * nine stay under the computer's control. Most tests call Begin, wait until all have arrived, and
 * only then move soldiers by hand, as a soldier still on his first way would not stay where he is
 * put.
 */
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
        // Enemies is merely all soldiers from the third on, which in a match of ten includes
        // mates, so the team has to be compared as well.
        var last = Enemies.First(enemy => enemy.TeamID != Me.TeamID);
        foreach (var enemy in Enemies.Where(enemy => enemy.TeamID != Me.TeamID && enemy != last)) enemy._ProcessDead(null);
        // Paused, he stays at the place he is given below and the mates have to come to him.
        last.Controller!.Pause = true;
        // Sorted by distance from the bomb, so that pairing puts the mates on the nearest points,
        // and the first point beyond 30 metres is also the nearest of those.
        var points = match.Battle.currentLevelInfo.FindWayPoint().OrderBy(place => Vector3.Distance(place.Position, bomb.Object.Position))
            .Select(place => place.Get<WayPoint>()!).ToArray();
        foreach (var (mate, point) in mates.Zip(points)) mate.WarpToWaypoint(point);
        last.WarpToWaypoint(points.First(point => Vector3.Distance(point.position, bomb.Object.Position) > FarOff));
        match.Frames(2);
        // Without sight they cannot go after him because they see him; what sends two of them must
        // be the state of the round.
        foreach (var mate in mates) ((MercenaryAIController)mate.Controller!).SightRange = 0;
        // The countdown of 40 seconds set next outlasts the 30 that the mates are given, so the
        // bomb does not end the round first.
        bomb.InstallBomb(true);
        ((DemolitionMode)match.Mode).CountdownTime = 40;
        match.Until(() => mates.Count(mate => Vector3.Distance(mate.position, last.position) < Close) == 2, 30);
        Assert.Equal(2, mates.Count(mate => Vector3.Distance(mate.position, bomb.Object.Position) < AtTheBomb));
    }

    /// No box has a mark of its own then.
    [Fact]
    public void Over_a_burning_bomb_also_who_knows_the_game_is_shown_the_key_that_takes_a_green_box()
    {
        const float Near = 12;
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        // Sunk 50 metres and not killed: they are out of the way, yet their side still has living
        // soldiers.
        foreach (var enemy in match.Bots.Where(bot => !Me.IsSameTeam(bot))) enemy.Object.Position -= Vector3.UnitY * 50;
        // With his matches at MatchesToPractise he counts as one who knows the game.
        PopPvPUserInfo.PvP_MyInfo.data[Util.GetGameTypeIndex(eGameMode.Normal_Team_DeathMatch_Mode)] = [PvPUserInfo.MatchesToPractise, 0, 0, 0, 0, 0, 0];
        var (hud, bomb) = (GameUI.instance!, match.Battle.currentLevelInfo!.demolitionBombList[0]);
        bomb.InstallBomb(true);
        Me.fHealth_s = Me.Status!.MaxHealth * .45f;
        // The check itself acts: for each point within 12 metres it moves the player there, lays a
        // box halfway to the first linked point and plays two seconds. It ends at the first point
        // that succeeds, so one good place is enough. The countdown is set back to 40 each time,
        // as many tries would use it up.
        Assert.Contains(Scene.All<WayPoint>().Where(point => Vector3.Distance(point.position, bomb.Object.Position) < Near).ToArray(), point =>
        {
            ((DemolitionMode)match.Mode).CountdownTime = 40;
            Me.WarpToWaypoint(point);
            var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1,
                (point.position + point.LinkWayPoints()[0].position) / 2, Quaternion.Identity)!;
            match.Play(2);
            if (hud.lead.Aim == Lead.Aims.Box) return hud.Leads(Lead.Aims.Box);
            // Takes the box away before the next try, which then has only its own to show.
            box.Destroy();
            return false;
        });
    }

    // Both sites are tried, so a fixed choice could not pass.
    [Theory, InlineData(0), InlineData(1)]
    public void In_the_first_round_they_go_to_the_site_that_lies_before_the_player(int place)
    {
        var site = match.Battle.currentLevelInfo!.demolitionBombList[place];
        // Must come before Begin, since the mates choose by where the player looks when the round
        // starts.
        Me.RotateViewLookAt(site.Object.Position, false, false);
        Begin();
        Assert.Equal(site, MercenaryAIController.SiteOfMates(Me));
    }

    [Fact]
    public void Nobody_waits_in_the_cover_of_a_player_who_has_come_to_the_site()
    {
        const float HisCover = 1.5f, Courtesy = 4.5f;      // metres, seconds
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        foreach (var enemy in match.Bots.Where(bot => !Me.IsSameTeam(bot))) enemy.Object.Position -= Vector3.UnitY * 50;
        var site = MercenaryAIController.SiteOfMates(Me)!;
        var places = match.Battle.currentLevelInfo!.FindWayPoint().OrderBy(place => Vector3.Distance(place.Position, site.Object.Position)).ToArray();
        var mate = match.Bots.First(Me.IsSameTeam);
        // The mate gets the third nearest point and the player the nearest, so the mate starts
        // close by but not in the player's cover.
        mate.WarpToWaypoint(places[2].Get<WayPoint>()!);
        Me.WarpToWaypoint(places[0].Get<WayPoint>()!);
        foreach (string command in (string[])["Check_Fire", "ToState_Idle"]) Me.OnChangeActionState(command);       // a player who does nothing is not waited for
        // Looked at in each frame for 4.5 seconds: the mate may pass the player, but not stand
        // still within 1.5 metres of him.
        for (float began = Clock.Now; Clock.Now < began + Courtesy; match.Frames())
            Assert.False(!mate.IsMoving() && Vector3.Distance(mate.position, Me.position) < HisCover, $"after {Clock.Now - began} s");
        // The courtesy must not stop the attack: within 20 seconds somebody has to work at the
        // bomb.
        match.Until(() => match.Bots.Any(bot => bot.WorksBomb), 20);
    }

    [Fact]
    public void Whoever_passes_the_other_site_leaves_it()
    {
        const float TimeToKneel = 6;
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        foreach (var enemy in match.Bots.Where(bot => !Me.IsSameTeam(bot))) enemy.Object.Position -= Vector3.UnitY * 50;
        var other = match.Battle.currentLevelInfo!.demolitionBombList.First(site => site != MercenaryAIController.SiteOfMates(Me));
        var mate = match.Bots.First(Me.IsSameTeam);
        // Puts him on the point nearest to the site his side has not chosen, where the temptation
        // to begin is greatest.
        mate.WarpToWaypoint(Scene.All<WayPoint>().MinBy(point => Vector3.Distance(point.position, other.Object.Position))!);
        for (float began = Clock.Now; Clock.Now < began + TimeToKneel; match.Frames()) Assert.False(mate.WorksBomb);
    }

    [Fact]
    public void A_mate_says_to_which_site_they_go()
    {
        Begin();
        var site = MercenaryAIController.SiteOfMates(Me);
        Assert.NotNull(site);
        // The name is taken from the chosen site, so the words shown must agree with the decision.
        match.Until(() => Sight.Reads($"Bomb site {site.Object.Name}"));
    }
}
