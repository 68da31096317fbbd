/*
 * Kills bots at every second cover of a level and checks how their bodies come to rest. The covers
 * are taken in groups as large as the number of bots. For each group the test waits until all bots
 * are alive and still, places them, kills them, lets them settle and asks Fault about each body.
 * All faults are listed in one message.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class FallenRestTests
{
    static readonly string[] bones = ["Bip001 Pelvis", "Spine Chest", "Head", "Arm Lower L", "Arm Lower R", "Calf L", "Calf R", "Foot L", "Foot R"];

    [Theory]
    [InlineData(LocalMatch.Warehouse), InlineData(LocalMatch.Desert), InlineData("ffa_shanghai"), InlineData("ffa_Foundry")]
    [InlineData("ffa_RepairYard"), InlineData("3vs3_freighter"), InlineData("3vs3_whitenight")]
    public void Whoever_is_shot_or_blown_up_soon_lies_stretched_out_on_free_ground(string level)
    {
        using var match = new LocalMatch(level, 1, new() { Bots = 5, Seconds = 3000 });
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var points = Scene.All<MultyCoverPoint>().Where((_, index) => index % 2 == 0).ToList();
        var (heaps, fallen) = (new List<string>(), 0);
        foreach (var group in points.Chunk(match.Bots.Length))
        {
            match.Until(() => match.Bots.All(bot => !bot.IsDead() && !bot.IsMoving()), 20);
            // The last group may be smaller than the number of bots; Zip then leaves the rest of
            // them where they are.
            foreach (var (bot, point) in match.Bots.Zip(group))
            {
                bot.WarpToWaypoint(point);
                bot.SetCoverType();
                bot.bGodMode = false;
                bot.bPlayerRagdollEnable = true;
            }
            match.Play(.5f);
            foreach (var (bot, point) in match.Bots.Zip(group))
            {
                // Goes by the cover's place in the whole list: numbers 0, 3, 6 and so on get the
                // rocket, the others a bullet.
                var kind = points.IndexOf(point) % 3 == 0 ? EDamageType.Rocket : EDamageType.Bullet;
                bot.OnAttacked(match.Me, new() { attackerTop = match.Me, fDamageAmount = 9999, eDamageType = kind }, false);
            }
            float settled = Clock.Now + 1.6f;       // a strong hit slows the time
            // Waits on the game's clock and not for a number of frames, so slowed time doesn't
            // shorten the fall.
            match.Until(() => Clock.Now > settled);
            foreach (var (bot, point) in match.Bots.Zip(group))
                if (Fault(bot) is { } fault) heaps.Add($"{LevelPlan.NameOf(point)}: {fault}");
            fallen += group.Length;
        }
        Assert.True(heaps.Count == 0, $"{heaps.Count} of {fallen}\n" + string.Join('\n', heaps));
    }

    /// <summary>
    /// Returns the first fault found, or null for a body that lies well. The stretch is tested
    /// before the single bones.
    /// </summary>
    static string? Fault(CharacterHuman soldier)
    {
        Vector3 At(string bone) => soldier.Object.Descendant(bone)!.Position;
        float tall = Vector3.Distance(At("Head"), (At("Foot L") + At("Foot R")) / 2), apart = Vector3.Distance(At("Foot L"), At("Foot R"));
        if (tall < 1.2f || apart < .25f) return $"from head to feet {tall:0.00}, feet apart {apart:0.00}";
        var inTheWay = new List<Collider>();
        foreach (string bone in bones)
        {
            var at = At(bone);
            // The ray starts .1 above the bone, so one that has sunk in slightly still finds the
            // ground.
            if (!Physics.Ray(at + Vector3.UnitY * .1f, -Vector3.UnitY, out var ground, 3, GameRayCheckLayer.GroundLayerMask)) return $"{bone} is below the ground";
            // The list is empty at each call, since anything found ends the method.
            Physics.InSphere(at + Vector3.UnitY * .1f, .04f, GameRayCheckLayer.GroundLayerMask, inTheWay);
            if (inTheWay.Count > 0) return $"{bone} is within {inTheWay[0].Object.Name}";
            // The distance includes the .1 at the start: a bone .45 above the ground measures .55
            // and is reported as 0.45 up.
            if (ground.Distance > .5f) return $"{bone} is {ground.Distance - .1f:0.00} up";
        }
        return null;
    }
}
