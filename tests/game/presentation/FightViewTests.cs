/*
 * Plays one match per level with a single paused bot as the enemy. The player is put at each
 * cover, then stopped on the way to each linked one, and fires at places where an enemy could
 * stand. FightPicture measures each shot while the trigger is held, and what exceeds a limit goes
 * into one of four lists, which are held at the end against a share of the shots. Stand sets up
 * man and camera, Enemies picks the targets, and AimsAt brings the cross-hair onto an enemy in
 * cover.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// At every cover of every map, and where he stops on his way from one to the next, the player fires at whom he can fight from there.
public sealed class FightViewTests
{
    /// <summary>
    /// A shot is listed only above these. FightPicture counts 128 columns for him, so 32 pass and
    /// 33 do not; for the scenery it looks at 32, so 9 pass (.28) and 10 do not (.31).
    /// </summary>
    const float Broad = .25f, NearBroad = .3f;      // shares of the picture's width: his soldier; what stands close to the lens
    const float Chest = 1.3f, Head = 1.6f;          // metres
    static readonly int walls = Layers.Mask("Floor", "LevelObject");

    static GameCamera View => GameCamera.Current!;

    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void Neither_his_soldier_nor_what_he_stands_by_fills_the_picture_of_a_fight_or_hides_the_enemy(string level)
    {
        using var match = new LocalMatch(level, plan: new() { Bots = 1, Seconds = 18000 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, picture) = (match.Me, match.Bots[0], FightPicture.Of(match.Me));
        int shots = 0;
        List<string> broad = [], near = [], hiding = [], hidden = [];
        foreach (var point in Scene.All<MultyCoverPoint>().ToList())
        {
            foreach (var place in Enemies(point.position))
            {
                Stand(match, point, place - point.position);
                Aim(place, .8f);
                float aside = Vectors.Angle(place - point.position, point.forward);
                Fire(place, $"{LevelPlan.NameOf(point)} at {Vector3.Distance(place, point.position):0} m, {aside:0} degrees aside");
            }
            foreach (var goal in point.LinkWayPoints().OfType<MultyCoverPoint>().ToList())
            {
                // Out of the way under the level while the player runs, so that he cannot
                // influence the camera; Aim brings him back.
                enemy.WarpPosition(-50 * Vector3.UnitY);
                Stand(match, point, goal.position - point.position);
                match.Play(.4f);
                match.Hold(Key.W);
                float half = Vector3.Distance(goal.position, point.position) / 2;
                // Stops him half way: with 10 m between the covers, once he is 5 m from the first.
                // The count of 250 ends the loop if he gets stuck.
                for (int i = 0; me.IsMoving() && i < 250 && Vector3.Distance(me.position, point.position) < half; i++) match.Frames();
                if (Enemies(me.position) is [var place, ..]) Fire(place, $"{LevelPlan.NameOf(point)} to {LevelPlan.NameOf(goal)}");
            }
        }
        AssertFew(hiding, .02f, "he hides the enemy or the cross-hair");
        AssertFew(hidden, .03f, "what he stands by hides the enemy");
        AssertFew(broad, .12f, "he fills the picture");       // as wherever he stops between two covers
        AssertFew(near, .08f, "what he stands by fills it");

        // Both are set anew in every frame: the enemy so that he stays put, and the view because
        // the lens moves as the man turns, so the direction from it to the chest changes too.
        void Aim(Vector3 place, float seconds)
        {
            (me.bGodMode, enemy.bGodMode) = (false, true);
            for (float time = 0; time < seconds; time += LocalMatch.Step)
            {
                enemy.WarpPosition(place);
                me.rViewRotation.FromLookDirection(place + Vector3.UnitY * Chest - View.Object.Position, Vector3.UnitY);
                me.InverseWayPointRoutine(me.GetViewDirection());
                match.Frames();
            }
        }

        void Fire(Vector3 place, string where)
        {
            me.currentWeapon!.Reload();
            Input.FeedKey(Key.MouseLeft, true);
            Aim(place, 1);
            // Must come before Hidden, which looks up the shape drawn here, and before the key is
            // released, so that the picture is one of firing.
            picture.Take(match);
            Input.FeedKey(Key.MouseLeft, false);
            match.Play(.1f);
            shots++;
            var (byHim, byScenery) = picture.Hidden(enemy);
            if (picture.HisWidth > Broad) broad.Add($"{picture.HisWidth:0.00} {where}");
            if (picture.NearWidth > NearBroad) near.Add($"{picture.NearWidth:0.00} {where}");
            // Hidden tests 27 points, so six of them are too many. An entry with a low number was
            // listed for the cross-hair, which lay less than 3.6 of 72 rows from him.
            if (byHim > .2f || picture.BesideAim < .05f) hiding.Add($"{byHim:0.00} {where}");
            if (byScenery > .2f) hidden.Add($"{byScenery:0.00} {where}");
        }

        // Of 300 shots a share of .02 lets 6 pass and fails at 7. Each entry begins with its
        // number, so sorting puts the worst on top.
        void AssertFew(List<string> found, float most, string what) =>
            Assert.True(found.Count <= most * shots, $"{found.Count} times of {shots} {what}:\n{string.Join('\n', found.OrderDescending())}");
    }

    // At a cover, looking that way, with the camera where it comes to rest.
    internal static void Stand(LocalMatch match, MultyCoverPoint point, Vector3 way)
    {
        var me = match.Me;
        me.WarpToWaypoint(point);
        me.SetCoverType();
        // Level, so that a target higher or lower does not tilt the view. The camera is placed
        // last, since it depends on where he stands and looks.
        me.rViewRotation.FromLookDirection(way with { Y = 0 }, Vector3.UnitY);
        me.InverseWayPointRoutine(me.GetViewDirection());
        View.InitCameraPos();
    }

    // From cover to cover: he turns until the cross-hair lies on what he sees of the enemy. False when that is nothing.
    internal static bool AimsAt(LocalMatch match, CharacterHuman enemy, MultyCoverPoint point, MultyCoverPoint his)
    {
        var (me, eye) = (match.Me, View.Object);
        Stand(match, point, his.position - point.position);
        enemy.WarpToWaypoint(his);
        enemy.SetCoverType();
        match.Play(.5f);
        for (int i = 0; i < 25 && enemy.OpenPart(eye.Position) is { } part; i++)
        {
            // Adds what the camera's direction lacks to his own. The lens shifts with each turn,
            // so one step is not enough; once both directions agree, nothing changes any more.
            me.rViewRotation.FromLookDirection(me.GetViewDirection() + Vectors.Normalise(part - eye.Position) - eye.Forward, Vector3.UnitY);
            match.Frames();
        }
        return me.AimedAt == enemy;
    }

    // Where men could stand whom he sees from there, in directions that differ.
    internal static List<Vector3> Enemies(Vector3 from)
    {
        var places = new List<Vector3>();
        // Those nearest to 14 m come first, and each one taken rules out others within 35 degrees
        // of it, so the order decides who is in the list.
        foreach (var point in Scene.All<MultyCoverPoint>().OrderBy(point => MathF.Abs(Vector3.Distance(point.position, from) - 14)))
        {
            var way = point.position - from;
            if (places.Count < 5 && way.Length() is > 9 and < 25 && places.All(place => Vectors.Angle(place - from, way) > 35)
                && !Physics.Ray(from + Vector3.UnitY * Head, way, out _, way.Length(), walls)) places.Add(point.position);
        }
        return places;
    }
}
