using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever does nothing but press the key that shines gets where he should.
public sealed class LeadTests
{
    static readonly Key[] keys = [Key.W, Key.A, Key.D, Key.S];

    static GameUI Hud => GameUI.instance!;

    static void RunWhereItShines(LocalMatch match)
    {
        match.Until(() => Hud.lead.Slot != null && !match.Me.IsMoving(), 3);
        Assert.Equal((true, true, true), (Hud.controller.objLead.Active, Hud.objWayMark.Active, Hud.objNearest.Active));
        match.Hold(keys[Hud.lead.Slot!.Value]);
        match.Until(() => !match.Me.IsMoving(), 8);
        match.Play(.5f);
    }

    [Theory]
    [InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert), InlineData("ffa_shanghai"), InlineData("ffa_Foundry")]
    [InlineData("ffa_RepairYard"), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight")]
    public void The_shining_way_leads_to_an_enemy(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = 1 });
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var enemy = match.Bots[0];
        float Left() => Vector3.Distance(match.Me.position, enemy.position);
        for (int runs = 0; Left() > 12 && !GameUI.SeesAnEnemy(match.Me); runs++)
        {
            Assert.True(runs < 12, $"After {runs} runs he is still {Left():0} m away.");
            RunWhereItShines(match);
        }
    }

    [Fact]
    public void The_badly_hurt_are_led_through_a_box_that_heals()
    {
        using var match = new LocalMatch("3vs3_whitenight", 1, new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var from = match.Me.waypointCurrent!.LinkWayPoints()[0].LinkWayPoints()[0];
        var place = (from.position + from.LinkWayPoints()[0].position) / 2;
        var box = (GameItemBox)GameFactory.Find<ovGameItemBoxInfo>(1)!.Create(90, 0, 0, 1, 1, place, Quaternion.Identity)!;
        match.Play(2);
        Assert.Equal((Lead.Aims.Enemy, false), (Hud.lead.Aim, box.Object.Find("Glow")!.Active));
        match.Me.fHealth_s = match.Me.Status!.MaxHealth * .3f;
        match.Until(() => Hud.lead.Aim == Lead.Aims.Box, 1);
        Assert.True(box.Object.Find("Glow")!.Active);
        for (int runs = 0; Vector3.Distance(match.Me.position, place) > 1; runs++)
        {
            Assert.True(runs < 6);
            match.Until(() => Hud.lead.Slot != null, 3);
            match.Hold(keys[Hud.lead.Slot!.Value]);
            match.Until(() => !match.Me.IsMoving() || Vector3.Distance(match.Me.position, place) <= 1, 8);
        }
    }

    [Fact]
    public void It_betrays_nobody_who_is_cloaked()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        match.Until(() => Hud.lead.Aim == Lead.Aims.Enemy, 3);
        match.Bots[0].SetShader(Shader.Cloak, 5, eShaderState.Cloacking);
        match.Play(.5f);
        Assert.Equal((Lead.Aims.None, false, false), (Hud.lead.Aim, Hud.objNearest.Active, Hud.objWayMark.Active));
    }
}
