using System.Linq;
using System.Numerics;
using Game;

namespace Play.Tests;

/// What a fight looks like in moments that nobody chose: the player fires at whoever he sees, and is fired at.
/// SHOTS=FOLDER SHOTS_LEVEL=ffa_Desert SHOTS_COUNT=12 ./test ShotView. The same moments come again, whatever the effects look like by then.
public sealed class ShotViewTests
{
    const int Between = 21, Lit = 6, Rest = 300;     // frames
    const float Chest = 1.2f, Reach = 45, Weak = 500;
    static readonly Key[] ways = [Key.W, Key.D, Key.A, Key.Q];

    [Fact]
    public void In_the_middle_of_a_fight()
    {
        using var view = new ViewedMatch("SHOTS", bots: 5);
        var (match, me) = (view.Match, view.Match.Me);
        Core.Singleton.Get<Option>()!.GraphicQuality = eGraphicQuality.High;
        foreach (var soldier in match.Soldiers) soldier.currentWeapon!.OptionCheck();       // which else has no light
        foreach (var bot in match.Bots) bot.Controller!.Enabled = true;
        int kept = 0;
        for (int frame = 0, fired = 0; kept < view.Count && frame < 30_000; frame++)
        {
            var foe = match.Bots.Where(bot => !bot.IsDead() && !me.IsSameTeam(bot) && Sees(me, bot)).MinBy(bot => Vector3.Distance(bot.position, me.position));
            if (foe != null) me.RotateViewLookAt(foe.position + Vector3.UnitY * Chest, true, false);
            Input.FeedKey(Key.MouseLeft, foe != null);
            view.Camera.Enabled = fired % Between >= Between - Lit;     // a muzzle's light is there only for whoever sees it
            if (me.fHealth_s < Weak) me.InitHealth();
            match.Frames();
            if (me.currentWeapon!.fTimeElapseLastShot < .3f && ++fired % Between == 0) view.Keep($"{view.Level}-{++kept:00}");
            if (foe == null && frame % Rest == Rest - 1) match.Hold(ways[frame / Rest % ways.Length]);
        }
        Input.FeedKey(Key.MouseLeft, false);
    }

    /// BURSTS=FOLDER BURSTS_LEVEL=ffa_Desert: one burst, moment by moment, at a man near by, farther off and far away, and then at what stands beside him.
    [Fact]
    public void A_burst_moment_by_moment()
    {
        using var view = new ViewedMatch("BURSTS");
        var (match, me, foe) = (view.Match, view.Match.Me, view.Match.Bots[0]);
        foe.InitHealth(1_000_000);
        var posts = Scene.All<WayPoint>().Where(point => point.Object.Get<PlanMark>() != null).ToList();
        foreach (float far in (float[])[10, 20, 35])
        {
            var (post, spot) = posts.SelectMany(_ => posts, (post, next) => (post, next.position))
                .SelectMany(pair => (float[])[-1.6f, 1.6f, 0], (pair, off) => (pair.post, spot: pair.position + Aside(pair.post, pair.position) * off))
                .Where(pair => Vector3.Dot(pair.post.forward, Vector3.Normalize(pair.spot - pair.post.position)) > .5f
                    && Sees(pair.post.position, pair.spot) && Sees(pair.post.position, pair.spot - Vector3.UnitY * .8f))
                .MinBy(pair => MathF.Abs(Vector3.Distance(pair.post.position, pair.spot) - far));
            me.WarpToWaypoint(post);
            foe.WarpPosition(spot);
            foe.Object.Rotation = Rotations.Look((post.position - spot) with { Y = 0 });
            Burst($"{far:00}-man", default);
            Burst($"{far:00}-miss", Aside(post, spot) * 1.6f);
        }

        static Vector3 Aside(WayPoint from, Vector3 to) => Vector3.Cross(Vector3.UnitY, Vector3.Normalize(to - from.position));

        void Burst(string name, Vector3 beside)
        {
            for (int i = 0; i < 50; i++, match.Frames()) me.RotateViewLookAt(foe.GetAimTarget(1) + beside, true, false);
            view.Camera.Enabled = true;     // shells, light and smoke are there only for whoever sees them
            Input.FeedKey(Key.MouseLeft, true);
            for (int i = 0; me.currentWeapon!.fTimeElapseLastShot > .05f && i < 100; i++) match.Frames();
            for (int i = 0; i < view.Count; i++, match.Frames(2))
            {
                me.RotateViewLookAt(foe.GetAimTarget(1) + beside, true, false);
                view.Keep($"{view.Level}-{name}-{i:00}");
            }
            Input.FeedKey(Key.MouseLeft, false);
            match.Play(.2f);
            view.Keep($"{view.Level}-{name}-end");
            view.Camera.Enabled = false;
            match.Play(3);
        }
    }

    static bool Sees(GameCharacter me, GameCharacter foe) => Sees(me.position, foe.position);

    static bool Sees(Vector3 me, Vector3 foe)
    {
        Vector3 from = me + Vector3.UnitY * 1.7f, way = foe + Vector3.UnitY * Chest - from;
        return way.Length() < Reach && !Physics.Ray(from, Vector3.Normalize(way), out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }
}
