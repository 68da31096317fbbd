/*
 * Lets a scripted player fight for 120 seconds in each PvP level and notes each time he rests too
 * long on a side of his cover where another would hide him better. The loop feeds keys, sends him
 * on to busy covers and times how long the present side has been the worse one. SaferSide gives
 * the verdict for a single frame, and only a verdict that holds without a break for longer than
 * TooLong counts as wrong.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Minutes in the thick of it: he fires in bursts, ducks for as long as he likes, turns round at times, and is sent on to places with enemies about.
public sealed class OpenSideTests
{
    const float Foot = .35f, TooLong = 2.5f;        // metres; seconds, in which he could have gone round
    const float Within = 25, NotUpon = 8;           // metres

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Nobody_rests_on_the_open_side_of_a_cover_that_would_hide_him_on_another(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Seconds = 120 });
        using var player = new FairPlayer();
        var (me, dice, wrong) = (match.Me, new Random(1), new List<string>());
        var covers = Scene.All<WayPoint>().Where(point => point.FarSide != 0 && point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint)).ToArray();
        float hidesUntil = 0, turnsAt = 10, goesAt = 8, openSince = 0, rests = 0;
        for (; !match.IsOver; match.Frames())
        {
            // Filled up in each frame in which he can be hurt, so that he lives long enough to be
            // watched.
            if (me.CanBeHurt) me.fHealth_s = me.Status!.MaxHealth;
            if (Clock.Now > hidesUntil) player.Act();
            else Input.FeedKey(Key.MouseLeft, false);
            // From six seconds after the last hiding on, each frame has a chance of one in a
            // hundred to begin another of 1 to 5 seconds.
            if (Clock.Now > hidesUntil + 6 && dice.Next(100) == 0) hidesUntil = Clock.Now + 1 + 4 * dice.NextSingle();
            // The key is down for one frame: the next line moves turnsAt 5 to 20 seconds ahead, so
            // the following frame releases it.
            Input.FeedKey(Key.Q, Clock.Now > turnsAt);
            if (Clock.Now > turnsAt) turnsAt = Clock.Now + 5 + 15 * dice.NextSingle();
            bool isAtRest = me.bFirstMoveArrived && !me.IsDead() && !me.IsMoving() && !me.bNotWayPoint && me.eActionState is EActionState.Idle or EActionState.Reload;
            if (Clock.Now > goesAt && isAtRest)
            {
                // Set before the attempt, so a try that finds no place also waits nine seconds for
                // the next.
                goesAt = Clock.Now + 9;
                SendOn();
            }
            if (isAtRest) rests += LocalMatch.Step;
            bool waitsForKey = Util.IsIndividualPlay() && Clock.Now <= hidesUntil;      // against all he goes round only when he is told
            if (!isAtRest || waitsForKey || me.IsAnyoneUponHim || SaferSide() is not { } safer) openSince = Clock.Now;
            else if (Clock.Now > openSince + TooLong)
            {
                wrong.Add($"{Clock.Now:0} s: {me.HidingSide} at {LevelPlan.NameOf(me.waypointCurrent!)}, {me.position:0}, and not {safer}");
                // Starts the count anew, so a long stay is noted once per 2.5 seconds and not in
                // each frame.
                openSince = Clock.Now;
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        // Guards against an empty success: he must have rested for more than 30 seconds in all.
        Assert.True(rests > 30);

        void SendOn()
        {
            var enemies = Enemies();
            var places = Array.FindAll(covers, place => enemies.Count(enemy => Vector3.Distance(enemy.position, place.position) < Within) > 1
                && enemies.All(enemy => Vector3.Distance(enemy.position, place.position) > NotUpon));
            // The test for an empty array comes first, since the dice could pick no index from it.
            // A goal without a linked point is given up too, because he is put on that neighbour
            // and walks from there.
            if (places.Length == 0 || places[dice.Next(places.Length)] is var goal && goal.LinkWayPoints() is not [var from, ..]) return;
            me.WarpToWaypoint(from);
            match.Frames(2);
            me.MoveTo(goal);
        }

        CharacterHuman[] Enemies() => Array.FindAll(match.Bots, bot => !me.IsSameTeam(bot) && bot.CanBeSeen);

        // Two more see him here than there, or the only one does.
        CoverSide? SaferSide()
        {
            var enemies = Enemies();
            int here = Whole(me.HidingPlace);
            if (here < 2 && !(here == 1 && enemies.Count(enemy => Vector3.Distance(enemy.position, me.position) < CharacterHuman.FarthestShooter) == 1)) return null;
            // With 3 who see him here, a side seen by 1 will do and one seen by 2 will not; with 2
            // or 1 here, only a side seen by nobody.
            foreach (var side in WayPoint.Sides)
                if (side != me.HidingSide && me.waypointCurrent!.MayGoRoundTo(side, me) && Whole(me.waypointCurrent.HidingPlace(side)) is var there
                    && (there == 0 || there < here - 1)) return side;
            return null;

            // An enemy counts if he sees the place both at foot height and at the default one, or
            // if he sees it at standing eye height and is not shut off from it.
            int Whole(Vector3 place) => enemies.Count(enemy => enemy.WouldSee(place, Foot) && enemy.WouldSee(place)
                || enemy.WouldSee(place, CharacterHuman.StandingEye) && !CharacterHuman.IsShutFrom(enemy, place));
        }
    }
}
