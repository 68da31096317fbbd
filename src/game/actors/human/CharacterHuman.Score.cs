namespace Game;

// How the soldier has done in this match.
public sealed partial class CharacterHuman
{
    short _kill, _death, _assist;

    public short kill { get => _kill; set => _kill = Most(value); }
    public short death { get => _death; set => _death = Most(value); }
    public short assist { get => _assist; set => _assist = Most(value); }

    public int KillRun { get; private set; }            // his kills in this life
    public int LastKillRun { get; private set; }        // in the one before

    public void CountForKillRun() => KillRun += IsDead() ? 0 : 1;
    public void EndKillRun() => (LastKillRun, KillRun) = (KillRun, 0);

    public Score Score => new(kill, death, assist);

    static short Most(short count) => Math.Min(count, (short)GLOBAL.MAX_KDA);
}
