using System;
using System.Collections.Generic;

namespace Engine;

/// Something that a clip tells when it is played: calls the handler of that name on the components of the animated object.
/// The time is a part of the clip's length, 0 to 1.
public readonly record struct ClipEvent(float Time, string Operation, object? Value = null)
{
    /// Adds what falls due between two times, counted in passes, in its order. Fresh: what lies at the first time itself, too.
    internal static void Gather(List<(float At, ClipEvent Told)> due, IReadOnlyList<ClipEvent> events, float from, bool fresh,
        float goal, bool loop)
    {
        if (events.Count == 0) return;
        for (float pass = loop ? MathF.Floor(from) : 0; pass <= (loop ? goal : 0); pass++)
            for (int i = 0; i < events.Count; i++)
            {
                float at = pass + events[i].Time;
                if (at > goal || (fresh ? at < from : at <= from)) continue;
                int place = due.Count;
                while (place > 0 && due[place - 1].At > at) place--;
                due.Insert(place, (at, events[i]));
            }
    }
}
