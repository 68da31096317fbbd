/*
 * Runs soldiers to bomb sites on the game's levels and checks where they stop, what covers them,
 * what they can reach and what the camera shows. A Round builds and settles a match; its Run sends
 * one soldier from point to point and waits until he stands. Some tests gather their failures in a
 * list and assert at the end, so that one run names them all. Others search the level for a place
 * that meets their conditions.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever runs to a bomb site, to plant or to defuse, stops behind its cover, as his enemies come from their end of the map.
public sealed class BombSideTests
{
    sealed class Round : ServedMatch
    {
        public LocalMatch Match => match;

        public Round(string level) : base(new LocalMatch(level, plan: new() { Mode = eGameMode.Normal_Team_Demolition_Mode, Bots = 5 }))
        {
            Begin();
            match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
            // Paused first, then waited for: runs already begun come to their end, and the bots
            // start no new ones.
            match.PauseBots();
            match.Until(() => !match.Soldiers.Any(soldier => soldier.IsMoving()));
        }

        /// <summary>
        /// The warp puts him at the start, so just the way between the two points is tested. The
        /// short play at the end lets him settle before his position is read.
        /// </summary>
        public void Run(CharacterHuman soldier, WayPoint from, WayPoint to)
        {
            soldier.WarpToWaypoint(from);
            match.Frames(2);
            soldier.MoveTo(to);
            match.Until(() => !soldier.IsMoving());
            match.Play(.2f);
        }
    }

    static WayPoint SiteOf(DemolitionBomb bomb) => Scene.All<WayPoint>().MinBy(point => Vector3.Distance(point.position, bomb.Object.Position))!;

    public static TheoryData<string> TeamLevels => [.. PvpLevels.All().Where(map => map.Teams).Select(map => map.Level)];

    [Theory, MemberData(nameof(TeamLevels))]
    public void At_every_site_either_team_has_the_cover_between_itself_and_its_enemies_and_the_bomb_in_reach(string level)
    {
        using var round = new Round(level);
        var match = round.Match;
        var wrong = new List<string>();
        // Soldiers are sent here after their run, so they don't crowd the site during the next
        // one.
        var home = Scene.All<WayPoint>().First(point => point.TeamID == 0);
        foreach (var bomb in match.Battle.currentLevelInfo!.demolitionBombList)
            foreach (var team in match.Soldiers.GroupBy(soldier => soldier.TeamID))
            {
                var site = SiteOf(bomb);
                var (first, second) = (team.First(), team.Last());
                foreach (var from in site.LinkWayPoints().Where(from => from.IsOpenTo(team.Key)))
                {
                    string run = $"{LevelPlan.NameOf(from)} to {bomb.Object.Name}, team {team.Key}";
                    // The first one stays while the second follows, because the place has to hold
                    // two of a team at least .7 apart.
                    round.Run(first, from, site);
                    if (!IsCovered(first)) wrong.Add($"{run}: stands in the open at {first.position}.");
                    if (first == match.Me && IsLedOn()) wrong.Add($"{run}: he could plant, and is told to run to the other site.");
                    round.Run(second, from, site);
                    if (Vector3.Distance(first.position, second.position) < .7f) wrong.Add($"{run}: two stand in each other.");
                    foreach (var soldier in (CharacterHuman[])[first, second])
                    {
                        if (!CharacterHuman.Reaches(soldier.position, bomb)) wrong.Add($"{run}: the bomb is out of reach from {soldier.position}.");
                        soldier.WarpToWaypoint(home);
                    }
                }
            }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.Empty(match.Problems);

        // Lets half a second pass before it reads the lead, so the match moves on with the call.
        // It is asked for the player only, whose display this is.
        bool IsLedOn()
        {
            match.Play(.5f);
            return GameUI.instance!.lead.Aim == Lead.Aims.Site;
        }

        // Two rays at the height of a ducked head, .25 to either side, go 1.5 towards the enemies:
        // +Z for team 0, -Z for the other. Both have to hit, so cover for one shoulder isn't
        // enough.
        static bool IsCovered(CharacterHuman soldier)
        {
            const float Shoulder = .25f, Reach = 1.5f;
            var toEnemies = Vector3.UnitZ * (soldier.TeamID == 0 ? 1 : -1);
            return ((float[])[-Shoulder, Shoulder]).All(aside => Physics.Ray(
                soldier.position + new Vector3(aside, CharacterHuman.DuckedHead, 0), toEnemies, out _, Reach, GameRayCheckLayer.GroundLayerMask));
        }
    }

    [Theory, MemberData(nameof(TeamLevels))]
    public void Whoever_passes_one_site_on_his_way_to_the_other_is_not_called_off(string level)
    {
        using var round = new Round(level);
        var (match, lead) = (round.Match, GameUI.instance!.lead);
        match.Until(() => lead.Aim == Lead.Aims.Site, 5);
        match.Play(4);      // his mates would have chosen by now
        char? told = lead.SiteLetter;
        var other = match.Battle.currentLevelInfo!.demolitionBombList.First(bomb => bomb.Object.Name != $"{told}");
        // A neighbour of the other site from which its bomb is still out of reach: he passes by
        // there but couldn't plant.
        match.Me.WarpToWaypoint(SiteOf(other).LinkWayPoints().First(point => point.IsOpenTo(match.Me.TeamID) && !CharacterHuman.Reaches(point.position, other)));
        match.Play(1);
        Assert.Equal((Lead.Aims.Site, told), (lead.Aim, lead.SiteLetter));
    }

    /// The key's sign says "Bomb site A": that is where he ends, also when he helps himself on the way.
    [Theory, MemberData(nameof(TeamLevels))]
    public void A_run_to_a_site_ends_at_its_bomb_though_a_green_box_lies_aside_of_the_way(string level)
    {
        const float Aside = 4;
        using var round = new Round(level);
        var (match, me, tried, wrong) = (round.Match, round.Match.Me, 0, new List<string>());
        foreach (var bomb in match.Battle.currentLevelInfo!.demolitionBombList)
            foreach (var from in SiteOf(bomb).LinkWayPoints().Where(from => from.IsOpenTo(me.TeamID)))
                foreach (float aside in (float[])[-Aside, Aside])
                {
                    me.WarpToWaypoint(from);
                    me.fHealth_s = me.Status!.MaxHealth * .5f;
                    // For a run along +X, across is +Z: from the origin to x = 10 the box lies at
                    // x = 5, z = 4 or -4. It stays level even when the run climbs.
                    Vector3 run = SiteOf(bomb).position - me.position, across = Vector3.Normalize(Vector3.Cross(run, Vector3.UnitY));
                    var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, me.position + run / 2 + across * aside, Quaternion.Identity)!;
                    me.RotateViewLookAt(SiteOf(bomb).position, true, false);
                    match.Play(.3f);
                    if (me.SlotTo(SiteOf(bomb)) is { } slot)
                    {
                        // The slot is an index into these keys: 0 is W, 1 is A, 2 is D and 3 is S.
                        match.Hold(((Key[])[Key.W, Key.A, Key.D, Key.S])[slot]);
                        if (me.BoxAhead == box) tried++;
                        match.Until(() => !me.IsMoving());
                        match.Frames(2);
                        if (me.InteractionObject != bomb) wrong.Add($"{LevelPlan.NameOf(from)} to {bomb.Object.Name}: he stops at {LevelPlan.NameOf(me.waypointCurrent!)}.");
                    }
                    // Removed even if the run was skipped, or it would lie in the way of the next
                    // one.
                    if (box != null) box.Destroy();
                }
        Assert.True(wrong.Count == 0, $"{tried} boxes taken\n{string.Join('\n', wrong)}");
        // If hardly any box had been ahead of him, the empty list of failures would prove nothing.
        Assert.True(tried > 1);
    }

    [Fact]
    public void Whoever_is_about_to_plant_does_not_go_round_into_the_open_because_one_enemy_has_come_up_behind_him()
    {
        using var round = new Round(LocalMatch.Warehouse);
        var match = round.Match;
        var (me, enemy) = (match.Me, match.Bots.First(bot => !match.Me.IsSameTeam(bot)));
        var site = SiteOf(match.Battle.currentLevelInfo!.demolitionBombList[0]);
        round.Run(me, site.LinkWayPoints()[0], site);
        var place = me.position;
        Assert.Equal(CoverSide.Beyond, me.HidingSide);
        // Looks for a waypoint more than 6 away from which the enemy sees the present hiding place
        // but not the one on the near side, so that changing sides would hide him better. The
        // enemy stays at the waypoint found.
        Assert.Contains(Scene.All<WayPoint>(), point =>
        {
            enemy.WarpToWaypoint(point);
            return Vector3.Distance(enemy.position, place) > 6 && enemy.WouldSee(me.HidingPlace) && !enemy.WouldSee(site.HidingPlace(CoverSide.Near));
        });
        match.Hold(Key.MouseLeft, .3f);
        match.Play(2);
        Assert.Equal(place, me.position);
    }

    // They are near by, or farther off behind crates of their own.
    [Theory, InlineData(0, 18, false), InlineData(21, 32, true)]
    public void Whoever_lets_go_stays_on_his_side_when_the_other_is_open_to_more_who_may_come_up(float nearest, float farthest, bool seeHimRise)
    {
        using var round = new Round("3vs3_whitenight");
        var (match, me) = (round.Match, round.Match.Me);
        var enemies = match.Bots.Where(bot => !me.IsSameTeam(bot)).ToArray();
        var points = Scene.All<MultyCoverPoint>().ToArray();
        var bombs = match.Battle.currentLevelInfo!.demolitionBombList;
        // Returning false passes on to the next cover, but a failed assertion inside ends the
        // search, so the first cover that meets the conditions decides.
        Assert.Contains(points.Where(point => point.FarSide != 0 && !bombs.Any(bomb => CharacterHuman.Reaches(point.position, bomb))), cover =>
        {
            foreach (var enemy in enemies) enemy.WarpToWaypoint(points.MaxBy(point => Vector3.Distance(point.position, cover.position))!);
            round.Run(me, cover.LinkWayPoints()[0], cover);
            if (me.HidingSide is not (CoverSide.Near or CoverSide.Beyond)) return false;
            Vector3 place = me.position, here = me.HidingPlace, front = cover.FrontOf(me.HidingSide), there = cover.HidingPlace(me.HidingSide ^ CoverSide.Beyond);
            // Points ahead of him within about 45 degrees that see neither side. A point too far
            // away counts 2 and so can't make the sum 0. SeesRise has to come last, since it
            // judges from where Sees has just put enemies[0].
            var before = points.Where(point => Vector3.Dot(Vector3.Normalize(point.position - here), front) > .7f && Sees(point, here) + Sees(point, there) == 0
                && Vector3.Distance(point.position, there) > nearest && (!seeHimRise || SeesRise(there))).ToArray();
            var behind = points.FirstOrDefault(point => Vector3.Distance(point.position, here) > 6 && Sees(point, here) == 1 && Sees(point, there) == 0);
            // One enemy goes behind and each of the rest needs a point in front: with three
            // enemies, two such points.
            if (behind == null || before.Length < enemies.Length - 1) return false;
            enemies[0].WarpToWaypoint(behind);
            for (int i = 1; i < enemies.Length; i++) enemies[i].WarpToWaypoint(before[i - 1]);
            match.Hold(Key.MouseLeft, .3f);
            match.Play(2);
            Assert.Equal(place, me.position);
            return true;
        });

        bool SeesRise(Vector3 place) => enemies[0].WouldSee(place, CharacterHuman.StandingEye) && !CharacterHuman.IsShutFrom(enemies[0], place);

        // Gives 1 or 0 for seen or not, and 2 beyond farthest, without moving anyone. Otherwise it
        // leaves enemies[0] standing at the point.
        int Sees(WayPoint point, Vector3 place)
        {
            if (Vector3.Distance(point.position, place) > farthest) return 2;
            enemies[0].WarpToWaypoint(point);
            return enemies[0].WouldSee(place) ? 1 : 0;
        }
    }

    [Theory, MemberData(nameof(TeamLevels))]
    public void Whoever_plants_sees_himself_and_the_bomb_wherever_he_looked_before(string level)
    {
        using var round = new Round(level);
        var (match, me, hidden) = (round.Match, round.Match.Me, new List<string>());
        foreach (var bomb in match.Battle.currentLevelInfo!.demolitionBombList)
            foreach (int looks in (int[])[0, 90, 180, 270])
            {
                var site = SiteOf(bomb);
                round.Run(me, site.LinkWayPoints().First(from => from.IsOpenTo(me.TeamID)), site);
                me.rViewRotation = new(0, looks, 0);
                match.Play(.5f);
                match.Hold(Key.E, 1.8f);
                if (!IsSeen(bomb.Object.Position + Vector3.UnitY * 1.7f)) hidden.Add($"The bomb {bomb.Object.Name}, when he looked to {looks}°.");
                if (!ShowsMostOf(me)) hidden.Add($"He at {bomb.Object.Name}, when he looked to {looks}°.");
            }
        Assert.True(hidden.Count == 0, string.Join('\n', hidden));
    }

    /// <summary>
    /// More than half the bones have to be seen: of 21, at least 11. Each is tested .05 above its
    /// position.
    /// </summary>
    static bool ShowsMostOf(CharacterHuman soldier) =>
        ((Puppet)soldier.BodyRenderer!).Bones is var bones && bones.Count(bone => IsSeen(bone.Position + Vector3.UnitY * .05f)) > bones.Length / 2;

    static bool IsSeen(Vector3 place)
    {
        var (camera, eye) = (GameCamera.Current!.cameraComp, GameCamera.Current.Object.Position);
        // Begins the ray at the camera's near plane, as what lies closer isn't drawn: with Near .5
        // and the place 5 ahead, a tenth of the way along. The clamp keeps the start between eye
        // and place.
        var begin = eye + (place - eye) * Math.Clamp(camera.Near / Vector3.Dot(place - eye, camera.Object.Forward), 0, 1);
        // The place has to be inside the picture and in front of the camera. The ray stops .05
        // short, so that a surface at the place itself doesn't block it.
        return camera.WorldToViewport(place) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 }
            && !Physics.Ray(begin, place - begin, out _, Vector3.Distance(begin, place) - .05f, GameRayCheckLayer.ShotStopperMask);
    }
}
