using System.Text;
using System.Text.RegularExpressions;

namespace Game;

// A mail with the one item that it may carry.
public sealed partial class MailInfo : IReplyRow
{
    // The server writes these titles in Korean; the player reads them in his own language.
    static readonly Dictionary<string, int> titleList = new()
    {
        ["리그 시즌 종료 보상"] = 7095,
        ["30일 패키지 보상"] = 7096,
        ["협동임무 완료 보상"] = 7097,
        ["쿠폰지급"] = 7099,
        ["카카오친구초대보상"] = 7100,
        ["운영자 아이템 지급"] = 7101,
        ["VIP 등급 달성 보상"] = 7102,
        ["상점 아이템 구입"] = 7103,
        ["VIP보상"] = 7105,
        ["캐시아이템구매"] = 7106,
        ["아이템 구입 추가  보너스"] = 7108,
        ["팝업상점패키지"] = 7109,
        ["일일 출석 보상"] = 7110,
        ["접속보상"] = 7111,
        ["연속 출석보상"] = 7112,
        ["총기강화후환급"] = 7113,
        ["특수지령 이벤트 보상"] = 7114,
        ["레벨업 패키지 보상"] = 7115,
        ["모험 패키지 보상"] = 7116,
        ["이벤트미션보상"] = 7117,
        ["vip 일일 지급"] = 7118,
        ["우정훈장 보내기 보상"] = 7134,
        ["클랜상점에서 구매"] = 7144,
        ["클랜 시즌 보상"] = 26094,
        ["이벤트 미션 완료 보상"] = 7181,
    };

    // What the client of a player who has hired a friend writes to him.
    public const string HiredTitle = "용병으로 고용된 골드 보상";
    public static string HiredMessage(int gold) => $"골드 {gold} 획득 가능";
    [GeneratedRegex(@"\A골드 (\d+) 획득 가능\z")] private static partial Regex Hired();

    public long seq;
    public long usn, send_usn;
    public string send_nick = "";
    public string title = "";
    public string message = "";
    public int give_itemid;
    public int give_count;              // hours for an item with a period
    public string _regdate = "";
    public DateTime regdate;
    public string _enddate = "";
    public DateTime enddate;
    public bool view_f;
    public bool gm_f;                   // from the makers of the game

    // A mail is kept whatever its dates hold.
    public bool SetData(WebProcessor.JSResult result, int row)
    {
        seq = result.GetValue<long>("seq", row);
        usn = result.GetValue<long>("usn", row);
        send_usn = result.GetValue<long>("send_usn", row);
        send_nick = DecodeUTF_8(result.GetValue("send_nick", row));
        title = result.GetValue("title", row);
        title = GetTitleText();
        message = InHisLanguage(DecodeUTF_8(result.GetValue("message", row)));
        give_itemid = result.GetValue<int>("give_itemid", row);
        gm_f = result.IsYes("gm_f", row);
        give_count = result.GetValue<int>("give_count", row);
        regdate = UIUtil.StringToDateTime(result.GetValue("regdate", row));
        enddate = UIUtil.StringToDateTime(result.GetValue("enddate", row));
        return true;
    }

    // Undoes Util.encodeUTF_8. Bytes below 16 come with one digit, so that what follows them decides.
    public static string DecodeUTF_8(string text)
    {
        byte[] bytes = Encoding.UTF8.GetBytes(text);
        int length = 0;
        for (int i = 0; i < bytes.Length; i++)
        {
            if (bytes[i] != '%')
            {
                bytes[length++] = bytes[i];
                continue;
            }
            int high = Digit(i + 1), low = Digit(i + 2);
            if (high < 0)
            {
                if (i + 1 < bytes.Length) bytes[length++] = bytes[++i];
                continue;
            }
            bytes[length++] = (byte)(low < 0 ? high : high * 16 + low);
            i += low < 0 ? 1 : 2;
        }
        return Encoding.UTF8.GetString(bytes, 0, length);

        int Digit(int at) => at >= bytes.Length ? -1 : bytes[at] switch
        {
            >= (byte)'0' and <= (byte)'9' => bytes[at] - '0',
            >= (byte)'A' and <= (byte)'F' => bytes[at] - 'A' + 10,
            _ => -1,
        };
    }

    static string InHisLanguage(string message) =>
        Hired().Match(message) is { Success: true } pay ? Text(7107, pay.Groups[1].Value) : message;

    // What a player sends is read after his name: "has sent you a medal".
    public string GetTitleText()
    {
        string decoded = DecodeUTF_8(title);
        if (decoded.Contains("님이 우정훈장 보냄")) return Text(7098);
        if (decoded.Contains("님이 고용") || decoded == HiredTitle) return Text(7104);
        if (decoded.Contains("보낸 우정 훈장 선물")) return Text(7135);
        return titleList.TryGetValue(decoded, out int text) ? Text(text) : decoded;
    }
}
