using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever defends one site learns from a mate that the attackers come to the other.
public sealed class AttackedSiteTests() : ServedMatch(new LocalMatch("3vs3_whitenight", plan: new()
{
    Mode = eGameMode.Normal_Team_Demolition_Mode, Bots = 5, Prepare = room => room.Players.ForEach(player => player.TeamID = 1 - player.TeamID),
}))
{
    DemolitionMode Mode => (DemolitionMode)match.Mode;
    DemolitionBomb[] Sites => match.Battle.currentLevelInfo!.demolitionBombList;

    [Fact]
    public void A_mate_who_sees_several_attackers_at_a_site_says_so_and_the_display_leads_there()
    {
        Settle();
        var lead = GameUI.instance!.lead;
        match.Me.WarpToWaypoint(PostAt(Sites[0]));
        Mates[0].WarpToWaypoint(PostAt(Sites[1]));
        match.Play(1);
        Assert.Equal((null, Lead.Aims.None), (Mode.AttackedSite, lead.Aim));

        AttackSiteOf(Mates[0]);
        match.Until(() => Mode.AttackedSite == Sites[1], 2);
        match.Until(() => Sight.Reads($"They're coming to {Sites[1].Object.Name}!"), 1);
        match.Until(() => (lead.Aim, lead.SiteLetter) == (Lead.Aims.Site, Sites[1].Object.Name[0]), 2);
    }

    [Fact]
    public void A_mate_of_the_computers_leaves_the_other_site_for_it()
    {
        Settle();
        LocalMatch.LeaveToComputer(Mates[0], sight: 5);
        match.Until(() => MercenaryAIController.SiteOfMates(match.Me) != null, 20);
        var other = Sites.First(site => site != MercenaryAIController.SiteOfMates(match.Me));
        Mates[1].WarpToWaypoint(PostAt(other));
        AttackSiteOf(Mates[1]);
        match.Until(() => MercenaryAIController.SiteOfMates(match.Me) == other, 15);
    }

    void Settle()
    {
        Begin();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived && !soldier.IsMoving()), 20);
        match.PauseBots();
        foreach (var attacker in Enemies()) attacker.Object.Position -= Vector3.UnitY * 50;
    }

    void AttackSiteOf(CharacterHuman mate)
    {
        foreach (var attacker in Enemies()) attacker.WarpPosition(mate.position + mate.forward * 4);
    }

    static WayPoint PostAt(DemolitionBomb site) => Scene.All<WayPoint>().MinBy(point => Vector3.Distance(point.position, site.Object.Position))!;

    CharacterHuman[] Mates => [.. match.Bots.Where(match.Me.IsSameTeam)];
    new CharacterHuman[] Enemies() => [.. match.Bots.Where(bot => !match.Me.IsSameTeam(bot))];
}
