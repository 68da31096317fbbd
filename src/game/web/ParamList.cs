using System.Globalization;
using System.Text;

namespace Game;

// What a web call sends, in its order: new ParamList(PROTOCOL_FRIEND_ADD) { usn, friend, isKakao }.
// Numbers go as decimals, flags as "Y" or "N", texts as they are: what a player has typed goes through Util.encodeUTF_8 first,
// ids of other services and texts of the tables through Safe.
public sealed class ParamList : List<string>
{
    public readonly eProtocol Protocol;

    public ParamList(eProtocol protocol)
    {
        Protocol = protocol;
        Add((int)protocol);
    }

    public void Add(long number) => Add(number.ToString(CultureInfo.InvariantCulture));
    public void Add(float number) => Add(number.ToString(CultureInfo.InvariantCulture));
    public void Add(bool flag) => Add(flag ? "Y" : "N");
    public void Add(char letter) => Add(letter.ToString());

    // Escapes what would end a parameter or begin another; all else stays as it is.
    public static string Safe(string text)
    {
        var safe = new StringBuilder(text.Length);
        foreach (char c in text)
        {
            if (c <= ' ' || c == 127 || "&=#%+".Contains(c)) safe.Append('%').Append(((int)c).ToString("X2", CultureInfo.InvariantCulture));
            else safe.Append(c);
        }
        return safe.ToString();
    }
}
