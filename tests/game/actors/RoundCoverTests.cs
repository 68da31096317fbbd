/*
 * Checks that going round a cover survives being interrupted by a throw or a shot. Equip gives the
 * human player a throwing skill before the match starts. At each of up to twelve covers an enemy
 * then appears and hits him, he sets off round the cover, and the key is pressed a little later.
 * He must end up in cover at the same point.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class RoundCoverTests
{
    [Theory, InlineData(Key.Digit1), InlineData(Key.MouseLeft)]
    public void Whoever_throws_or_shoots_on_his_way_round_his_cover_ends_up_behind_it(Key act)
    {
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, tried) = (match.Me, match.Bots[0], 0);
        var grenade = (ovSkillThrow)me.skillManager.skills[0];
        var points = Scene.All<MultyCoverPoint>().ToList();
        foreach (var point in points.Take(12))
            foreach (float after in (float[])[.1f, .35f])
            {
                me.WarpToWaypoint(point);
                // Health, grenades and cool time are restored here, or earlier tries would decide
                // whether this one can throw.
                me.fHealth_s = me.Status!.MaxHealth;
                (grenade.remainUseCount, me.bThrowEnable) = (2, true);
                grenade.StartInitCoolTime();
                match.Play(.8f);
                enemy.WarpPosition(me.position - Vector3.UnitZ * 7);        // he sees him duck
                match.Play(.1f);
                me.OnAttacked(enemy, new() { attackerTop = enemy, fDamageAmount = 1, eHitBoxAttacked = EHitBox.Body }, false);
                for (int i = 0; i < 100 && !me.GoesRound; i++) match.Frames();
                match.Play(after);
                // He did not set off, or has already arrived, so there is nothing to interrupt and
                // the try does not count.
                if (!me.GoesRound) continue;
                tried++;
                match.Hold(act);
                match.Play(.2f);                // the weapon comes down, and the keys lead on from there
                // Between two sides he stands at no way point, and a way that lies behind him must
                // still be open to him there.
                if (act == Key.MouseLeft && me.bNotWayPoint && HasWayBehind(me, point)) Assert.NotNull(me.virtualWayPoint.LinkBackWard);
                match.Play(.8f);
                // The digit key only takes the grenade in hand; the mouse button throws it.
                if (act == Key.Digit1) match.Hold(Key.MouseLeft);
                match.Until(() => me.eMovingState == EMovingState.CoverMove && !me.bNotWayPoint && me.waypointCurrent == point, 5, LevelPlan.NameOf(point));
            }
        Assert.True(tried > 5);
    }

    /// <summary>
    /// More than 125 degrees between the link and the cover, seen from where he is and measured on
    /// the flat.
    /// </summary>
    static bool HasWayBehind(CharacterHuman me, WayPoint cover) => cover.LinkWayPoints().Any(link =>
        Vectors.Angle((link.position - me.position) with { Y = 0 }, (cover.position - me.position) with { Y = 0 }) > 125);

    static void Equip(BattleRoom room)
    {
        // The first player who is not a bot is the one the match gives to the test.
        var items = room.Players.First(player => !player.IsAI).EquipData.GetItemSkillData(0);
        items.SetSkill(0, "KZ200001", 77);
        items.skill_count_01 = 2;
    }
}
