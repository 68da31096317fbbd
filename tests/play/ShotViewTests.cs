using System.Linq;
using System.Numerics;
using Game;

namespace Play.Tests;

/// What a fight looks like in moments that nobody chose: the player fires at whoever he sees, and is fired at.
/// SHOTS=FOLDER SHOTS_LEVEL=ffa_Desert SHOTS_COUNT=12 ./test ShotView. The same moments come again, whatever the effects look like by then.
public sealed class ShotViewTests
{
    const int Between = 21, Lit = 6, Rest = 300;     // frames
    const float Chest = 1.2f, Reach = 45;
    static readonly Key[] ways = [Key.W, Key.D, Key.A, Key.Q];

    [Fact]
    public void In_the_middle_of_a_fight()
    {
        using var view = new ViewedMatch("SHOTS", bots: 5);
        var (match, me) = (view.Match, view.Match.Me);
        me.InitHealth(1_000_000);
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
            match.Frames();
            if (me.currentWeapon!.fTimeElapseLastShot < .3f && ++fired % Between == 0) view.Keep($"{view.Level}-{++kept:00}");
            if (foe == null && frame % Rest == Rest - 1) match.Hold(ways[frame / Rest % ways.Length]);
        }
        Input.FeedKey(Key.MouseLeft, false);
    }

    static bool Sees(GameCharacter me, GameCharacter foe)
    {
        Vector3 from = me.position + Vector3.UnitY * 1.7f, way = foe.position + Vector3.UnitY * Chest - from;
        return way.Length() < Reach && !Physics.Ray(from, Vector3.Normalize(way), out _, way.Length(), GameRayCheckLayer.GroundLayerMask);
    }
}
