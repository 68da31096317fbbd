using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Looks once a physics step who is inside each trigger, however they got there. The solver itself would
/// miss whoever is moved by code, and whoever is inside already when a trigger is switched on.
static class Triggers
{
    sealed class Zone(Collider trigger)
    {
        public readonly Collider Trigger = trigger;
        public List<Collider> Inside = [], Before = [];   // by id
    }

    static readonly List<Zone> zones = [];
    static readonly List<(Collider Trigger, Collider Other, bool Entered)> news = [];
    static readonly bool reset = Statics.OnReset(() => { zones.Clear(); news.Clear(); });

    /// Begins or ends the watch; who is inside at its end is forgotten without a word.
    internal static void Set(Collider trigger, bool on)
    {
        int at = zones.FindIndex(z => z.Trigger == trigger);
        if (on && at < 0) zones.Add(new(trigger));
        else if (!on && at >= 0) zones.RemoveAt(at);
    }

    internal static void Look()
    {
        foreach (var zone in zones)
        {
            (zone.Before, zone.Inside) = (zone.Inside, zone.Before);
            zone.Inside.Clear();
            var trigger = zone.Trigger;
            var home = trigger.Object;
            trigger.Fit(home.Scale, default, Quaternion.Identity);
            var rotation = Quaternion.Normalize(home.Rotation * trigger.Lean);
            foreach (var shape in trigger.Shapes)
                Physics.Overlaps(shape, home.ToWorld(trigger.Centre), rotation, Layers.SensedBy(home.Layer), zone.Inside);
            Compare(zone);
        }
    }

    static void Compare(Zone zone)
    {
        List<Collider> before = zone.Before, inside = zone.Inside;
        int i = 0, k = 0;
        while (i < before.Count || k < inside.Count)
        {
            int left = i < before.Count ? before[i].Id : int.MaxValue, came = k < inside.Count ? inside[k].Id : int.MaxValue;
            if (left == came) { i++; k++; }
            else if (left < came) news.Add((zone.Trigger, before[i++], false));
            else news.Add((zone.Trigger, inside[k++], true));
        }
    }

    internal static void Tell()
    {
        for (int i = 0; i < news.Count; i++)
        {
            var (trigger, other, entered) = news[i];
            Tell(trigger, other, entered);
            Tell(other, trigger, entered);
        }
        news.Clear();
    }

    static void Tell(Collider own, Collider other, bool entered)
    {
        // An earlier call ended it.
        if (own == null || other == null || !own.Object.ActiveInTree || entered && !(own.IsOn && other.IsOn)) return;
        var parts = own.Object.components;
        for (int i = 0; i < parts.Count; i++)
            try { if (entered) parts[i].TellEntered(other); else parts[i].TellLeft(other); } catch (Exception e) { Log.Error(e); }
    }
}
