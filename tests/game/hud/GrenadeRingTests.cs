using System.Linq;

namespace Game.Tests;

public sealed class GrenadeRingTests
{
    [Theory, InlineData("South/A1", "South/A3"), InlineData("South/B2", "South/A5")]
    public void The_ring_lies_where_a_grenade_hurts_him_or_nowhere(string from, string at)
    {
        using var match = new LocalMatch(plan: new() { Bots = 1, Seconds = 1800, Prepare = Equip });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var (me, enemy, hud) = (match.Me, match.Bots[0], GameUI.instance!);
        me.WarpToWaypoint(Point(from));
        enemy.WarpToWaypoint(Point(at));
        for (int i = 0; i < 50; i++, match.Frames()) me.RotateViewLookAt(enemy.HeadPosition, true, false);
        match.Hold(Key.Digit1);
        for (int i = 0; i < 75; i++, match.Frames())
            if (hud.ThrowAt is { } ring) me.RotateViewLookAt(ring, true, false);
        bool isReached = hud.ThrowAt != null;
        match.Hold(Key.MouseLeft);
        match.Play(4);
        Assert.Equal(isReached, enemy.fHealth_s < enemy.Status!.MaxHealth);
    }

    static MultyCoverPoint Point(string name) => Scene.All<MultyCoverPoint>().First(point => LevelPlan.NameOf(point) == name);

    static void Equip(BattleRoom room)
    {
        var items = room.Players.First(player => !player.IsAI).EquipData.GetItemSkillData(0);
        items.SetSkill(0, "KZ200001", 77);
        items.skill_count_01 = 2;
    }
}
