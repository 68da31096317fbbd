using System.Globalization;
using System.Text;

namespace Game;

// What a web call sends, in its order: new ParamList(PROTOCOL_FRIEND_ADD) { usn, friend, isKakao }.
// Numbers go as decimals, flags as "Y" or "N". A text can neither end a parameter nor begin another, unless it is Verbatim.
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
    public new void Add(string text) => base.Add(Safe(text));
    public void Add(Verbatim text) => base.Add(text.Text);

    // What a player has typed, in the form that the server reads it in.
    public static Verbatim Typed(string text) => new(Util.encodeUTF_8(text));

    // Every usual text stays as it is.
    static string Safe(string text)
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
