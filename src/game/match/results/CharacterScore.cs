namespace Game;

// What one character has done in a match.
public sealed class CharacterScore
{
    public long usn;
    public string itemcode = "";
    public long isn;
    public int playtime, kills, assist, heatshot, head_hit, chest_hit, hit_count;

    public CharacterScore Clone() => (CharacterScore)MemberwiseClone();
}
