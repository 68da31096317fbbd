using System.Globalization;

namespace Game;

// What the account has done in all its matches.
public struct UserScore
{
    public long usn;
    public int playtime, kills, assist, heatshot, head_hit, chest_hit, hit_count;

    // False at the first column that is missing or no number.
    public bool SetData(Dictionary<string, string> result) =>
        Read(result, "usn", ref usn) && Read(result, "playtime", ref playtime) && Read(result, "kills", ref kills)
        && Read(result, "assist", ref assist) && Read(result, "heatshot", ref heatshot) && Read(result, "head_hit", ref head_hit)
        && Read(result, "chest_hit", ref chest_hit) && Read(result, "hit_count", ref hit_count);

    static bool Read<T>(Dictionary<string, string> row, string key, ref T field) where T : ISpanParsable<T>
    {
        if (!row.TryGetValue(key, out string? text) || !T.TryParse(text, CultureInfo.InvariantCulture, out var value))
            return WebProcessor.JSResult.Unreadable(key);
        field = value;
        return true;
    }

    public readonly UserScore Clone() => this;
}
