/*
 * Turns the numbers of an emblem into what is drawn: sprite names and colours. An emblem part is
 * given by its eClanMarkType and an index from 0. The limits of the two colour parts come from the
 * palettes' own lengths, so a longer palette raises its limit by itself.
 */
namespace Game;

public static partial class ClanUtil
{
    public static readonly Color[] mark1_Colors =
    [
        Color.Hex(0xF0F0F0), Color.Hex(0xF22838), Color.Hex(0xCC541F), Color.Hex(0xFF8144), Color.Hex(0xFFF37B),
        Color.Hex(0xDDDD01), Color.Hex(0x81BA49), Color.Hex(0x00C48E), Color.Hex(0x8AC7FF), Color.Hex(0x387DDC),
        Color.Hex(0x4A7296), Color.Hex(0x8938B9), Color.Hex(0xF28DD3), Color.Hex(0xF26D70), Color.Hex(0x938882),
    ];
    public static readonly Color[] mark2_Colors =
    [
        Color.Hex(0xF3F3F3), Color.Hex(0xC30917), Color.Hex(0xA43605), Color.Hex(0xC9551C), Color.Hex(0xEFD120),
        Color.Hex(0xA0A000), Color.Hex(0x5B922A), Color.Hex(0x008E68), Color.Hex(0x00AEFF), Color.Hex(0x326BB8),
        Color.Hex(0x637A90), Color.Hex(0x815998), Color.Hex(0xB65C9C), Color.Hex(0xBF7072), Color.Hex(0xACACAC),
    ];

    public static int GetMaxSampleCount(eClanMarkType type) => type switch
    {
        eClanMarkType.Mark1 => 20,
        eClanMarkType.Mark2 => 10,
        eClanMarkType.Mark1_Color => mark1_Colors.Length,
        eClanMarkType.Mark2_Color => mark2_Colors.Length,
        _ => 0,
    };

    /// <summary>
    /// Indexes start at 0 and sprite names at 01: Mark1 with index 4 gives Icon_ClanF05. The colour
    /// parts have no sprite and give an empty name.
    /// </summary>
    public static string GetMarkSprite(eClanMarkType type, int index) => type switch
    {
        eClanMarkType.Mark1 => $"Icon_ClanF{index + 1:00}",
        eClanMarkType.Mark2 => $"Icon_ClanB{index + 1:00}",
        _ => "",
    };

    public static string GetRimSprite(int ground) => $"Icon_ClanRim{ground + 1:00}";

    public static Color GetMarkColor(eClanMarkType type, int index)
    {
        var colors = type switch
        {
            eClanMarkType.Mark1 or eClanMarkType.Mark1_Color => mark1_Colors,
            eClanMarkType.Mark2 or eClanMarkType.Mark2_Color => mark2_Colors,
            _ => [],
        };
        // The cast to uint makes a negative index huge, so one comparison guards both ends: -1 and
        // 15 both give white.
        return (uint)index < (uint)colors.Length ? colors[index] : Color.White;
    }
}
