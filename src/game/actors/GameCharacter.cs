namespace Game;

public partial class GameCharacter : GameActor
{
    readonly List<int> skills = [];

    public ePlayerStatus GamePlayerStatus { get; set; }
    public bool IsEscaped { get; set; }             // the player has left the match
    public bool bLockInput { get; set; }            // the player's input is not for him
    public IReadOnlyList<int> Skills => skills;

    // Keys of the skill table.
    public void AddSkills(int[] indices, int level) => skills.AddRange(indices);
}
