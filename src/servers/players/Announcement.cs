using System;
using System.Collections.Generic;

namespace Servers;

/// Something that goes on now and that all lobbies are told of: the id of the client's text for it, and how long it still lasts.
public readonly record struct Announcement(int TextId, TimeSpan Left)
{
    const int HotTimeText = 25090, EventText = 25091;

    public static IEnumerable<Announcement> At(DateTime now)
    {
        if (HotTime.At(now) is { } hot) yield return new(HotTimeText, hot.To - now.TimeOfDay);
        if (EventProtocols.EndOfRunning(now) is { } end) yield return new(EventText, end - now);
    }
}
