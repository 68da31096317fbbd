using System.Numerics;

namespace Game;

// The attackers come to one site, and half of the defenders wait at the other: a mate who sees them says where, once a round. Whoever waits at a site
// is told to, and sees on the map and by a ring where mates see them come.
public partial class DemolitionMode
{
    const float NearSite = 8, Earshot = 20;     // metres

    float nextSighting;

    // The attacker nearest to me whom a mate sees, if he is worth waiting for.
    public CharacterHuman? Sighted { get; private set; }

    // Where the defenders have seen several of them. Those at the other site come to help, whether the computer plays them or not.
    public DemolitionBomb? AttackedSite { get; private set; }

    void LookForAttack(GameUI hud)
    {
        const float BetweenSightings = .5f;
        if (IsAlreadyBombInstalled()) Sighted = null;
        else if (Clock.Now >= nextSighting)
        {
            nextSighting = Clock.Now + BetweenSightings;
            if (Util.IsDefenceTeam()) ShowSighted(hud);
            if (AttackedSite == null) FindAttackedSite(hud);
        }
    }

    // Who is close by is warned of, on the map or not.
    void ShowSighted(GameUI hud)
    {
        const float CloseBy = 12;       // metres
        Sighted = null;
        if (Registry.MyCharacter is not CharacterHuman me || me.IsDead()) return;
        float least = FoesInSight.WorthWaiting;
        foreach (var attacker in me.VisibleEnemies)
        {
            if (MateWhoSees(attacker) == null) continue;
            float away = Vector3.Distance(attacker.position, me.position);
            if (away > CloseBy) hud.Foes.ShowOnMap(attacker);
            if (away < least) (Sighted, least) = (attacker, away);
        }
        if (PlanterInEarshot is not CharacterHuman planter) return;
        hud.Foes.ShowOnMap(planter);
        Sighted = planter;
    }

    // Where my player waits for them. None while he is led elsewhere.
    public DemolitionBomb? GuardedSite(GameUI hud)
    {
        if (!Util.IsDefenceTeam() || IsAlreadyBombInstalled() || hud.lead.Aim != Lead.Aims.None || Registry.MyCharacter is not CharacterHuman me || me.IsDead()) return null;
        foreach (var site in demolitionBombList)
            if (IsWithin(NearSite, me, site)) return site;
        return null;
    }

    // My player hears him, as the computer's do.
    CharacterHuman? PlanterInEarshot
    {
        get
        {
            if (!Util.IsDefenceTeam() || IsAlreadyBombInstalled() || Registry.MyCharacter is not CharacterHuman me || me.IsDead()) return null;
            foreach (var site in demolitionBombList)
                if (site.Worker is CharacterHuman planter && IsWithin(Earshot, me, site)) return planter;
            return null;
        }
    }

    public bool HearsPlanter => PlanterInEarshot != null;

    // Nobody waits for one who stands before him.
    string? TaskAtSite(GameUI hud)
    {
        const int GuardText = 28794, WaitForHimText = 28939, StopThemText = 9213;
        return HearsPlanter ? Text(StopThemText) : GuardedSite(hud) == null || hud.Plight.SeesEnemy ? null : Text(Sighted != null ? WaitForHimText : GuardText);
    }

    void FindAttackedSite(GameUI hud)
    {
        const int TheyComeText = 9212;
        const float ReadSeconds = 4;
        foreach (var site in demolitionBombList)
        {
            if (SpotterAt(site) is not { } mate) continue;
            AttackedSite = site;
            if (Util.IsDefenceTeam() && !hud.Plight.IsInFight)
                ShowNotice($"{mate.ShownName}: {GameUI.InHisWords(mate, Text(TheyComeText, site.Object.Name))}", ReadSeconds);
            return;
        }
    }

    // One of the computer's, who sees an attacker there while another is seen there, too, or hears one plant.
    Player? SpotterAt(DemolitionBomb site)
    {
        const int Several = 2;
        if (site.IsWorkedOn && MateWhoHears(site) is { } listener) return listener;
        var (seen, spotter) = (0, (Player?)null);
        foreach (var player in Registry.BattleRoom.Players)
        {
            if (!Util.IsOffenceTeam(player) || player.GameCharacter is not CharacterHuman { CanBeSeen: true } attacker || SiteNear(attacker) != site) continue;
            var mate = MateWhoSees(attacker);
            if (mate == null) continue;
            seen++;
            spotter = mate;
        }
        return seen >= Several ? spotter : null;
    }

    static Player? MateWhoHears(DemolitionBomb site)
    {
        foreach (var one in Registry.BattleRoom.Players)
            if (one.IsAI && Util.IsDefenceTeam(one) && Lives(one) && IsWithin(Earshot, (CharacterHuman)one.GameCharacter!, site)) return one;
        return null;
    }

    static Player? MateWhoSees(CharacterHuman attacker)
    {
        foreach (var one in Registry.BattleRoom.Players)
            if (one.IsAI && Util.IsDefenceTeam(one) && Lives(one) && ((CharacterHuman)one.GameCharacter!).HasBeforeHim(attacker)) return one;
        return null;
    }

    DemolitionBomb? SiteNear(CharacterHuman attacker)
    {
        var (nearest, least) = ((DemolitionBomb?)null, 18f);        // metres
        foreach (var site in demolitionBombList)
            if (Vector3.Distance(site.Object.Position, attacker.position) is var away && away < least) (nearest, least) = (site, away);
        return nearest;
    }
}
