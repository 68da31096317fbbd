using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;

namespace Engine;

/// Who began to touch whom in a physics step. The solver tells it in changing order, so it is sorted before anybody hears of it.
static class Contacts
{
    // The normal points out of B.
    record struct Meeting(ulong First, ulong Second, Collider A, Collider B, Vector3 Point, Vector3 Normal, float Speed);

    static readonly List<Meeting> meetings = [];
    static readonly Comparison<Meeting> byShapes = (a, b) => a.First != b.First ? a.First.CompareTo(b.First) : a.Second.CompareTo(b.Second);
    static readonly bool reset = Statics.OnReset(meetings.Clear);

    /// The solver's event; both cores may raise it for the same contact.
    internal static readonly Action<Arbiter> Noted = arbiter =>
    {
        ref var data = ref arbiter.Handle.Data;
        Solid first = (Solid)arbiter.Body1.Tag!, second = (Solid)arbiter.Body2.Tag!;
        Collider? a = first.Owner(data.Key.Key1), b = second.Owner(data.Key.Key2);
        if (a == null || b == null) return;
        Vector3 normal = data.Contact0.Normal;
        Vector3 point = second.IsFree ? arbiter.Body1.Position + data.Contact0.RelativePosition1
            : arbiter.Body2.Position + data.Contact0.RelativePosition2;
        float speed = Vector3.Dot((Vector3)arbiter.Body1.Velocity - (Vector3)arbiter.Body2.Velocity, normal);
        meetings.Add(new(data.Key.Key1, data.Key.Key2, a, b, point, -normal, MathF.Max(0, speed)));
    };

    internal static void Add(Collider a, in RayHit hit, float speed) =>
        meetings.Add(new(0, 0, a, hit.Collider, hit.Point, hit.Normal, speed));

    /// Orders the step's meetings and throws fast cores back.
    internal static void Settle()
    {
        if (meetings.Count == 0) return;
        meetings.Sort(byShapes);
        int kept = 0;
        for (int i = 0; i < meetings.Count; i++)
        {
            var m = meetings[i];
            if (i > 0 && meetings[i - 1].First == m.First && meetings[i - 1].Second == m.Second) continue;
            Solid a = m.A.Solid!, b = m.B.Solid!;
            if (a.IsFast) m.Speed = a.Reflect(m.Point, m.Normal, b);
            if (b.IsFast) m.Speed = b.Reflect(m.Point, -m.Normal, a);
            // A mesh is met by many of its triangles.
            if (kept == 0 || meetings[kept - 1].A != m.A || meetings[kept - 1].B != m.B) meetings[kept++] = m;
        }
        meetings.RemoveRange(kept, meetings.Count - kept);
    }

    internal static void Tell()
    {
        for (int i = 0; i < meetings.Count; i++)
        {
            var m = meetings[i];
            Tell(new(m.A, m.B, m.Point, m.Normal, m.Speed));
            Tell(new(m.B, m.A, m.Point, -m.Normal, m.Speed));
        }
        meetings.Clear();
    }

    static void Tell(in Contact contact)
    {
        if (contact.Own == null || contact.Other == null || !contact.Own.IsOn || !contact.Other.IsOn) return;   // an earlier call ended it
        var parts = contact.Own.Object.components;
        for (int i = 0; i < parts.Count; i++)
            try { parts[i].TellTouched(contact); } catch (Exception e) { Log.Error(e); }
    }
}
