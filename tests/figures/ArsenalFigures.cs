/*
 * Times a drawn match in which soldiers keep throwing grenades, and reports a frame time near the
 * slowest. OpenMatch is given Arm to equip the room's players, and SlowFrame then steps the loop,
 * orders the throws and collects the durations.
 */
using System.Collections.Generic;
using System.Diagnostics;
using Engine;
using Game;

namespace Figures;

/// The dearest moments of a match: ten soldiers fire rockets and throw fire and smoke, as often as they can.
static class ArsenalFigures
{
    const int FireGrenade = 200004, SmokeGrenade = 4073;
    const float Seconds = 30, ThrowInterval = 4;

    public static readonly Figure[] All = [new("arsenal.slow.ms", "ms", SlowFrame, Most: 40)];

    static double SlowFrame()
    {
        MatchFigures.OpenMatch(window: true, plan: new() { Watch = true, Prepare = Arm });
        var soldiers = Scene.All<CharacterHuman>();
        var frames = new List<double>();
        // Each step advances the game by the time the previous one really took, so slow frames
        // make longer steps; the first assumes 1/60 s.
        for (float played = 0, took = 1 / 60f, nextThrow = 2; played < Seconds; played += took)
        {
            if (played > nextThrow)
            {
                nextThrow += ThrowInterval;
                foreach (var soldier in soldiers) Throw(soldier);
            }
            long start = Stopwatch.GetTimestamp();
            Loop.Step(took);
            took = (float)Stopwatch.GetElapsedTime(start).TotalSeconds;
            frames.Add(took * 1000);
        }
        MatchFigures.End();
        frames.Sort();
        // Of 1000 sorted frames this takes index 990, so single outliers do not decide.
        return frames[(int)(frames.Count * .99)];
    }

    static void Arm(BattleRoom room)
    {
        foreach (var player in room.Players)
        {
            player.EquippedWeapon = [InGameManager.TestWeapon("AK03401"), InGameManager.TestWeapon("AK03431")];
            // Every third seat gets smoke (0, 3, 6), the others fire.
            var items = player.EquipData.GetItemSkillData(0);
            (items.skill_index_01, items.skill_count_01) = (player.SeatIndex % 3 == 0 ? SmokeGrenade : FireGrenade, 99);
        }
    }

    static void Throw(CharacterHuman soldier)
    {
        // The dead, and those still busy with a skill, miss this round.
        if (!soldier.IsDead() && !soldier.skillManager.IsInSkillState) soldier.skillManager.CheckAndStartSkill(0, true, null);
    }
}
