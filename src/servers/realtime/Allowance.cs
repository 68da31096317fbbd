using System;

namespace Servers;

/// How much a client may send: so much at once, and so much more with every second.
sealed class Allowance(int atOnce, double perSecond)
{
    double used;
    long counted;

    /// False, and nothing is spent, when that is more than he has left. The time is in milliseconds.
    public bool Spend(int amount, long now)
    {
        (used, counted) = (Math.Max(0, used - (now - counted) / 1000.0 * perSecond), now);
        if (used + amount > atOnce) return false;
        used += amount;
        return true;
    }
}
