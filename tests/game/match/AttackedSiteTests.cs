/*
 * Plays a demolition match with five bots in which everyone's team is swapped before the start, 0
 * for 1 and 1 for 0. The tests wait until all stand, pause the bots and then place soldiers by
 * hand, so whatever is noticed follows from those positions. They read the results from the mode,
 * the display and the text on screen.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever defends one site learns from a mate that the attackers come to the other.
public sealed class AttackedSiteTests() : ServedMatch(new LocalMatch("3vs3_whitenight", plan: new()
{
    Mode = eGameMode.Normal_Team_Demolition_Mode, Bots = 5, Prepare = room => room.Players.ForEach(player => player.TeamID = 1 - player.TeamID),
}))
{
    [Fact]
    public void A_mate_who_sees_several_attackers_at_a_site_says_so_and_the_display_leads_there()
    {
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived && !soldier.IsMoving()), 20);
        match.PauseBots();
        var (mode, lead) = ((DemolitionMode)match.Mode, GameUI.instance!.lead);
        var sites = match.Battle.currentLevelInfo!.demolitionBombList;
        // The nearest waypoint to each bomb, in the order of sites, so an index means the same in
        // both arrays.
        WayPoint[] posts = Array.ConvertAll(sites, site => Scene.All<WayPoint>().MinBy(point => Vector3.Distance(point.position, site.Object.Position))!);
        var mate = match.Bots.First(match.Me.IsSameTeam);
        // Fifty down, the attackers are out of sight, which gives a quiet state to compare with.
        foreach (var attacker in Enemies()) attacker.Object.Position -= Vector3.UnitY * 50;
        match.Me.WarpToWaypoint(posts[0]);
        mate.WarpToWaypoint(posts[1]);
        match.Play(1);
        Assert.Equal((null, Lead.Aims.None), (mode.AttackedSite, lead.Aim));

        foreach (var attacker in Enemies()) attacker.WarpPosition(mate.position + mate.forward * 4);
        match.Until(() => mode.AttackedSite == sites[1], 2);
        match.Until(() => Sight.Reads($"They're coming to {sites[1].Object.Name}!"), 1);
        match.Until(() => (lead.Aim, lead.SiteLetter) == (Lead.Aims.Site, sites[1].Object.Name[0]), 2);
    }

    // Two who defend it alone would fall one after the other, and he after them.
    [Fact]
    public void A_mate_who_waits_at_the_other_site_comes_too()
    {
        const float InShot = 20;        // metres
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived && !soldier.IsMoving()), 20);
        var mode = (DemolitionMode)match.Mode;
        var sites = match.Battle.currentLevelInfo!.demolitionBombList;
        CharacterHuman[] mates = [.. match.Bots.Where(match.Me.IsSameTeam)];
        match.PauseBots();
        // Of the mates just this one acts for himself again, and with a sight range of 0 he can't
        // discover the attack alone: he has to learn of it through mates[0].
        mates[1].Controller!.Enabled = true;
        ((MercenaryAIController)mates[1].Controller!).SightRange = 0;
        foreach (var attacker in Enemies()) attacker.Object.Position -= Vector3.UnitY * 50;
        match.Me.WarpToWaypoint(At(0));
        match.Play(15);         // he takes a post
        // Chosen after he has taken his post: the site farthest from him is attacked, and the next
        // line makes sure he isn't already within 20 of it.
        var attacked = sites.MaxBy(ToHim)!;
        Assert.True(ToHim(attacked) > InShot);
        mates[0].WarpToWaypoint(At(Array.IndexOf(sites, attacked)));
        foreach (var attacker in Enemies()) attacker.WarpPosition(mates[0].position + mates[0].forward * 4);
        match.Until(() => mode.AttackedSite == attacked, 2);
        match.Until(() => ToHim(attacked) < InShot, 20);

        float ToHim(DemolitionBomb site) => Vector3.Distance(mates[1].position, site.Object.Position);
        WayPoint At(int site) => Scene.All<WayPoint>().MinBy(point => Vector3.Distance(point.position, sites[site].Object.Position))!;
    }

    [Fact]
    public void Whoever_waits_at_a_site_is_told_to_and_sees_where_a_mate_sees_one_come()
    {
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived && !soldier.IsMoving()), 20);
        match.PauseBots();
        var (hud, me, enemy, mate) = (GameUI.instance!, match.Me, Enemies()[0], match.Bots.First(match.Me.IsSameTeam));
        foreach (var attacker in Enemies()) attacker.Object.Position -= Vector3.UnitY * 50;
        var site = match.Battle.currentLevelInfo!.demolitionBombList[0].Object.Position;
        me.WarpToWaypoint(Scene.All<WayPoint>().MinBy(point => Vector3.Distance(point.position, site))!);
        match.Until(() => Sight.Reads("Guard this bomb site from cover."), 2);
        Assert.False(hud.foeRing.ActiveInTree);

        // Searches for a place that fits rather than naming one. The predicate moves the soldiers
        // for every waypoint it tries, so they stay as the successful try left them.
        Assert.Contains(Scene.All<WayPoint>().Where(point => Vector3.Distance(point.position, me.position) is > 14 and < 25).ToArray(), point =>
        {
            enemy.WarpToWaypoint(point);
            // The mate stands 3 behind the enemy as seen from the player and looks back: with the
            // enemy 20 away, the mate is at 23.
            mate.WarpPosition(enemy.position + Vector3.Normalize(enemy.position - me.position) * 3);
            mate.Object.Forward = Vector3.Normalize((enemy.position - mate.position) with { Y = 0 });
            me.RotateViewLookAt(enemy.position, true, false);
            match.Play(1);
            return hud.foeRing.ActiveInTree && FoesInSight.IsOnMap(enemy) && Sight.Reads("Enemy close by: wait for him here.");
        });

        // Out of the way again, so that the enemy's place can't be known from this mate's eyes.
        mate.Object.Position -= Vector3.UnitY * 50;
        enemy.WarpPosition(site + Vector3.Normalize(site - me.position) * 2);
        match.Play(1);
        enemy.ProcessActionEventByNet(EActionState.Interaction);
        match.Until(() => Sight.Reads("They're planting the bomb: stop them!") && FoesInSight.IsOnMap(enemy), 2);
    }

    new CharacterHuman[] Enemies() => [.. match.Bots.Where(bot => !match.Me.IsSameTeam(bot))];
}
