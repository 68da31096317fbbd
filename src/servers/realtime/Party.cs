using System.Collections.Generic;
using Game;

namespace Servers;

/// Players who go to their matches together. It lasts while they play.
sealed class Party(uint id)
{
    public readonly uint Id = id;
    public readonly List<PartyMemberInfo> Members = [];
    public readonly Dictionary<long, long> Invited = [];      // who is being asked, and since when
    public long Master;
    public byte Mode, Most, Level;      // as the master's client names them
    public ushort Map;                  // in matches against the computer; else the mode once more

    public PartyMemberInfo? Of(long usn) => Members.Find(member => member.usn == usn);

    public void ReadMode(Packet packet)
    {
        packet.Read(out Mode);
        packet.Read(out Most);
        packet.Read(out Level);
        packet.Read(out Map);
    }

    public void WriteMode(Packet packet)
    {
        packet.Write(Mode);
        packet.Write(Most);
        packet.Write(Level);
        packet.Write(Map);
    }
}
