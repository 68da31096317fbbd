/*
 * Carries one participant's result line; the byte counters hold 0 to 255.
 */
namespace Game;

public struct sGameResult
{
    public string nickname;
    public int teamID;
    public byte kill, death, assist;
}
