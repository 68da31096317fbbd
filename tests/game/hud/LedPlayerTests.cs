using System.Numerics;

namespace Game.Tests;

/// Minutes of a newcomer who does what the display tells him, and nothing else.
public sealed class LedPlayerTests
{
    const float Reads = .5f, TimeToStay = 8;        // seconds
    const string Rifle = "AR00501", SniperRifle = "AS01101";

    static readonly Key[] moveKeys = [Key.W, Key.A, Key.D, Key.S];

    static GameUI Hud => GameUI.instance!;

    Key? tapped;

    [Theory]
    [InlineData(LocalMatch.Warehouse, Rifle), InlineData("3vs3_whitenight", Rifle), InlineData("ffa_Foundry", Rifle)]
    [InlineData("3vs3_freighter", SniperRifle), InlineData("3vs3_whitenight", SniperRifle)]
    public void Nothing_is_taken_back_at_once_and_no_way_leads_back_unless_he_is_hit_badly_hurt_or_in_the_open(string level, string weapon)
    {
        using var match = new LocalMatch(level, 1, new() { Weapons = [weapon, weapon], Seconds = 150 });
        var (me, turns, runs) = (match.Me, new List<string>(), 0);
        WayPoint? from = null, here = null;
        bool isInTheOpen = false;
        float arrivedAt = 0, health = 0, hitAt = 0, readAt = 0;
        for (var advice = Advice.None; !match.IsOver; match.Frames())
        {
            if (me.fHealth_s < health) hitAt = Clock.Now;
            health = me.fHealth_s;
            if (me.IsDead()) (from, here) = (null, null);
            else if (!me.IsMoving()) (here, isInTheOpen) = (me.waypointCurrent, me.bNotWayPoint);
            else
            {
                if (me.waypointTo != here)
                {
                    runs++;
                    if (me.waypointTo == from && Clock.Now < arrivedAt + TimeToStay && hitAt < arrivedAt && !Lead.IsBadlyHurt(me) && !isInTheOpen)
                        turns.Add($"{Clock.Now:0.0} s: back to {from!.position:0} after {Clock.Now - arrivedAt:0.0} s, led to {Hud.lead.Aim}");
                    (from, here) = (here, me.waypointTo);
                }
                arrivedAt = Clock.Now;
            }
            if (advice == Advice.Stay && Hud.Leads(Lead.Aims.Enemy) && Clock.Now < readAt + .9f
                && Hud.Plight is { IsUnderFire: false, IsInTheOpen: false, Neighbour: Unseen.Nobody })
                turns.Add($"{Clock.Now:0.0} s: to stay, and to run {Clock.Now - readAt:0.0} s later");
            if (Hud.Advice != advice) (advice, readAt) = (Hud.Advice, Clock.Now);
            Obey(me, hasRead: Clock.Now > readAt + Reads);
        }
        Input.FeedKey(Key.MouseLeft, false);
        Assert.Empty(turns);
        Assert.True(runs > 5);
    }

    void Obey(CharacterHuman me, bool hasRead)
    {
        const float HandSpeed = 4, Chest = .3f, Glance = 60;       // degrees a frame; metres; steps of the mouse
        if (tapped is Key held) Input.FeedKey(held, false);
        tapped = null;
        var enemy = Hud.Advice == Advice.Shoot ? Hud.InPlainView : null;
        if (enemy != null) me.rViewRotation.RotateToward(enemy.HeadPosition - Vector3.UnitY * Chest - Camera.Main!.Object.Position, HandSpeed);
        bool letsGo = enemy != null && Hud.LooksThroughScope && me.AimedAt == enemy;
        Input.FeedKey(Key.MouseLeft, enemy != null && hasRead && !letsGo);
        if (!hasRead || enemy != null || me.IsDead()) return;
        tapped = Hud.Advice switch
        {
            Advice.TurnRound => Key.Q,
            Advice.Reload => Key.R,
            Advice.ChangeWeapon => Key.C,
            Advice.Run when Hud.controller.LeadKey is int slot && !me.IsMoving() => moveKeys[slot],
            _ => null,
        };
        if (tapped is Key key) Input.FeedKey(key, true);
        else if (Hud.objBeside.Active) Input.FeedMouse(new(MathF.CopySign(Glance, Hud.objBeside.LocalPosition.X), 0));
    }
}
