using System.Numerics;

namespace Game;

// The attackers come to one site, and half of the defenders wait at the other: a mate who sees them says where, once a round.
public partial class DemolitionMode
{
    float nextSighting;

    // Where my side has seen several of them.
    public DemolitionBomb? AttackedSite { get; private set; }

    void LookForAttack(GameUI hud)
    {
        const int TheyComeText = 9212;
        const float BetweenSightings = .5f, ReadSeconds = 4;
        if (AttackedSite != null || !Util.IsDefenceTeam() || IsAlreadyBombInstalled() || Clock.Now < nextSighting) return;
        nextSighting = Clock.Now + BetweenSightings;
        foreach (var site in demolitionBombList)
        {
            if (SpotterAt(site) is not { } mate) continue;
            AttackedSite = site;
            if (!hud.Plight.IsInFight)
                ShowNotice($"{mate.ShownName}: {GameUI.InHisWords(mate, Text(TheyComeText, site.Object.Name))}", ReadSeconds);
            return;
        }
    }

    // One of the computer's, who sees an attacker there while another is seen there, too.
    Player? SpotterAt(DemolitionBomb site)
    {
        const int Several = 2;
        var (seen, spotter) = (0, (Player?)null);
        foreach (var player in Registry.BattleRoom.Players)
        {
            if (!Util.IsOffenceTeam(player) || player.GameCharacter is not CharacterHuman { CanBeSeen: true } attacker || SiteNear(attacker) != site) continue;
            var mate = Registry.BattleRoom.Players.Find(one => one.IsAI && Util.IsDefenceTeam(one) && Lives(one) && ((CharacterHuman)one.GameCharacter!).HasBeforeHim(attacker));
            if (mate == null) continue;
            seen++;
            spotter = mate;
        }
        return seen >= Several ? spotter : null;
    }

    DemolitionBomb? SiteNear(CharacterHuman attacker)
    {
        var (nearest, least) = ((DemolitionBomb?)null, 18f);        // metres
        foreach (var site in demolitionBombList)
            if (Vector3.Distance(site.Object.Position, attacker.position) is var away && away < least) (nearest, least) = (site, away);
        return nearest;
    }
}
