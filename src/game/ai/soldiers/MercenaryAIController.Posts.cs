using System.Linq;
using System.Numerics;

namespace Game;

// Which of the sites he attacks or defends, and from where he defends it.
public partial class MercenaryAIController
{
    WayPoint? post;                     // of a defender, or of an attacker over the burning bomb
    WayPoint? chosenPost, lastPost;     // a defender's choice in this round, though he may be barred from it, and in the round before
    WayPoint? stand, lastStand;         // where he is, and where he fell or was at the end of the round before

    static DemolitionBomb[] Sites => GameActor.GetLevelInfo() is var level && level != null ? level.demolitionBombList : [];

    // The attackers go together: the first to choose chooses for all, and never the site of the round before. A player's first one lies before him.
    DemolitionBomb? ChooseSite()
    {
        var chosen = SiteOfMates(Body);
        if (chosen == null && lastSite == null) chosen = SiteBeforePlayer();
        if (chosen != null) return site = lastSite = chosen;
        var sites = Sites;
        if (sites.Length > 1 && lastSite != null) sites = Array.FindAll(sites, one => one != lastSite);
        return site = lastSite = sites.Length > 0 ? sites[Chance.Game.Range(0, sites.Length)] : null;
    }

    DemolitionBomb? SiteBeforePlayer()
    {
        foreach (var mate in Body.LivingMates)
            if (mate.IsPlayedByPerson)
                return Sites.MinBy(site => Vectors.Angle((site.Object.Position - mate.position) with { Y = 0 }, mate.GetViewDirection() with { Y = 0 }));
        return null;
    }

    // Before a round: so a player of their side is led the same way from its first second.
    public static void AgreeOnSite()
    {
        foreach (var player in Registry.BattleRoom.Players)
            if (Util.IsOffenceTeam(player) && player.GameCharacter is CharacterHuman { Controller: MercenaryAIController his, IsDecidedHere: true })
            {
                his.ChooseSite();
                return;
            }
    }

    // The defenders share out the sites, and let the attackers come. Nobody stands where one of them stood in the round before, or fell. Once a mate
    // has called them to a site all go there: two alone would fall one after the other, and those who wait elsewhere after them.
    void LeadToPost(DemolitionBomb? attacked)
    {
        if (post == null || attacked != null && site != attacked) ChoosePost(attacked);
        if (post == null) return;
        if (goal != (object)post)
        {
            goal = post;
            LeadTo([post.Object]);
        }
        hurries = attacked != null && runsToGoal.From(Body.waypointCurrent) > leash;
    }

    void ChoosePost(DemolitionBomb? attacked = null)
    {
        const int Farthest = 5, Whims = 4;
        site = attacked != null ? attacked : Chance.Game.Range(0, Whims) > 0 || Sites.Length == 0 ? LeastDefended() : Sites[Chance.Game.Range(0, Sites.Length)];
        if (site == null) return;
        LeadTo(site, guards: true);
        var posts = FreePosts(site, 0);
        for (int runs = 1; posts.Length == 0 && runs <= Farthest; runs++) posts = FreePosts(site, runs);
        if (posts.Length == 0) return;
        if (attacked != null) CountRunsFrom(Body.waypointCurrent!);
        var chosen = attacked != null ? posts.MinBy(place => runsFromHere.From(place.Get<WayPoint>()))! : posts[Chance.Game.Range(0, posts.Length)];
        post = chosenPost = chosen.Get<WayPoint>();
    }

    // Where he has it in sight, or so many runs from there.
    SceneObject[] FreePosts(DemolitionBomb defended, int runs) => Array.FindAll(AllPoints, place => place.Get<WayPoint>() is var point && point != null
        && !IsKnown(point) && point != chosenPost && runsToGoal.From(point) == runs
        && Vector3.Distance(place.Position, defended.Object.Position) > Apart && !IsPostOfMate(point));

    // To the attackers, from the round before.
    bool IsKnown(WayPoint? point)
    {
        if (point == null) return false;
        foreach (var actor in Body.teamInfo?.actorPlayers ?? [])
            if (actor is GameCharacter { Controller: MercenaryAIController his } && (his.lastPost == point || his.lastStand == point)) return true;
        return false;
    }

    DemolitionBomb? LeastDefended()
    {
        var (least, fewest) = ((DemolitionBomb?)null, int.MaxValue);
        var sites = Sites;
        int first = sites.Length > 0 ? Chance.Game.Range(0, sites.Length) : 0;
        for (int i = 0; i < sites.Length; i++)
        {
            var one = sites[(first + i) % sites.Length];
            int defenders = 0;
            foreach (var actor in Body.teamInfo?.actorPlayers ?? [])
                if (actor is GameCharacter { Controller: MercenaryAIController { post: var held, site: var his } } && held != null && his == one) defenders++;
            if (defenders < fewest) (least, fewest) = (one, defenders);
        }
        return least;
    }

    bool IsPostOfMate(WayPoint point)
    {
        foreach (var actor in Body.teamInfo?.actorPlayers ?? [])
            if (actor != Body && actor is GameCharacter { Controller: MercenaryAIController { post: var his } } && his == point) return true;
        return false;
    }
}
