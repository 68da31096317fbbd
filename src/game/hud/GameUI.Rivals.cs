namespace Game;

// An enemy whom I keep meeting has something to say to me: once I have paid him back, or when he has felled me twice without that. Now and then
// only, and nothing is put into the mouth of a real player.
public sealed partial class GameUI
{
    const int PaidBackWords = 28993, TwiceWords = 28994;

    Player? rival;              // who has felled me last
    int felledMe;               // so many times one after the other
    float rivalIsSilentUntil;

    void NoteRival(Player killer, Player victim)
    {
        if (victim == Registry.MyPlayer)
        {
            (rival, felledMe) = (killer, killer == rival ? felledMe + 1 : 1);
            if (felledMe > 1) Run(HearRival(killer, TwiceWords));
        }
        else if (killer == Registry.MyPlayer && victim == rival)
        {
            rival = null;
            Run(HearRival(victim, PaidBackWords));
        }
    }

    // As soon as I am back and there is nothing graver to read; later it would no longer be an answer.
    Steps HearRival(Player speaker, int words)
    {
        const float Between = 45, Pause = 1.2f, Late = 12;      // seconds
        if (!speaker.IsAI || Clock.Now < rivalIsSilentUntil) yield break;
        rivalIsSilentUntil = Clock.Now + Between;
        yield return Wait.Seconds(Pause);
        for (float until = Clock.Now + Late; HasNews || !MayCheer;)
        {
            if (Clock.Now > until) yield break;
            yield return Wait.Frame;
        }
        Say(speaker, words, Registry.MyPlayer!, mates: false);
    }
}
