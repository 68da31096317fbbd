/*
 * Pairs an index with its experience; assigning it copies both.
 */
namespace Game;

public struct SkillForm
{
    public int index;
    public int exp;

    public readonly SkillForm Clone() => this;
}
