namespace Game;

// A newcomer reads one new line in ten seconds, wherever it stands. Between two of them signs and lit keys tell him what is best.
public sealed partial class GameUI
{
    const float LinePause = 10;

    string? lineRead;
    float lineBegan = float.NegativeInfinity, lineSeen = float.NegativeInfinity;

    // Asked in each frame in which it is to be shown. What he has just read may come back.
    bool MayRead(string line)
    {
        const float Flicker = 1;        // seconds
        bool isOn = line == lineRead && Clock.Now < lineSeen + Flicker, isDue = Clock.Now >= lineBegan + LinePause;
        if (line != lineRead && !isDue) return false;
        if (!isOn && isDue) lineBegan = Clock.Now;
        (lineRead, lineSeen) = (line, Clock.Now);
        return true;
    }

    // Of what is never held back: the next has to wait all the same.
    void NoteLine(string line)
    {
        if (line != lineRead) lineBegan = Clock.Now;
        (lineRead, lineSeen) = (line, Clock.Now);
    }

    // A new life begins with nothing said.
    public void ReadAnew() => lineBegan = float.NegativeInfinity;
}
