using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Engine;

namespace Desktop;

// Plays a person: takes a command a line from standard input, obeys it by the devices, and answers "ok", or the reason and "failed".
// tests/drive speaks to it.
sealed partial class Driver
{
    const float Tap = .06f, Patience = 10, PressPatience = 3, Glide = .4f, SlowFrame = .04f, PatientFrame = .05f;
    const int QuietFrames = 10;

    // The clock that his patience goes by. It counts a slow frame as a usual one: a busy machine gets the time that it needs.
    static double waited;

    readonly ConcurrentQueue<string> lines = new();
    readonly TextWriter answers = Console.Out;
    readonly string folder;
    readonly Func<bool, Task> switchServers;
    readonly Func<Servers.GameServers?> ownServers;
    readonly Servers.SteppedTime? patience;
    IEnumerator<float>? command;
    bool failed, takesPicture;
    float resumes;      // by the clock of the frames, which may be hurried
    float filmPause, nextPicture, notePause, nextNote;
    int filmed;

    // How far the servers' clock is ahead of the machine's. While a season's ranking is settled there are no matches: then he begins in the next.
    public TimeSpan Ahead { get; private set; } = UntilThereAreMatches(DateTime.Now);

    static TimeSpan UntilThereAreMatches(DateTime now)
    {
        const int Closing = 4;      // hours
        var left = Servers.Season.At(now).End - now;
        return left.TotalHours < Closing ? left + TimeSpan.FromMinutes(1) : default;
    }

    // Saves its pictures in the folder. Whatever else the program prints goes to the error output from now on.
    // The servers' time, if it is given, goes with the frames, and both wait for whoever thinks between two commands.
    public Driver(string folder, Func<bool, Task> switchServers, Func<Servers.GameServers?> ownServers, Servers.SteppedTime? patience)
    {
        (this.folder, this.switchServers, this.ownServers, this.patience) = (folder, switchServers, ownServers, patience);
        if (patience != null) DesktopApplication.LongestFrame = PatientFrame;
        answers.NewLine = "\n";      // on Windows too
        Console.SetOut(Console.Error);
        new Thread(() =>
        {
            while (Console.In.ReadLine() is { } line) lines.Enqueue(line);
            lines.Enqueue("quit");
        }) { IsBackground = true }.Start();
    }

    // To be called for each game that begins. Commands go on at the end of a frame, when the picture is there.
    public void Attach()
    {
        resumes = 0;
        Loop.On(Phase.Present, GoOn);
    }

    void GoOn()
    {
        waited += MathF.Min(Clock.RealDelta, SlowFrame);
        patience?.Advance(TimeSpan.FromSeconds(Clock.RealDelta));
        if (filmPause > 0 && Clock.Now >= nextPicture) TakeNextPicture();
        if (notePause > 0 && Clock.Now >= nextNote) TakeNote(notePause);
        FollowWithHand();
        if (Clock.RealNow >= resumes) Work();
    }

    void Work()
    {
        try
        {
            // A hurried game would run away between two commands.
            if (command == null && (DesktopApplication.Hurries || patience != null)) SpinWait.SpinUntil(() => !lines.IsEmpty);
            if (command == null && lines.TryDequeue(out var line)) command = Obey(line);
            if (command == null) return;
            if (command.MoveNext())
            {
                resumes = Clock.RealNow + command.Current;
                return;
            }
            bool hasLooked = takesPicture;
            Report();
            if (hasLooked && patience != null) Work();      // whoever looks at a picture answers that, and not what has happened since
        }
        catch (Exception problem)
        {
            answers.Write(Sight.Tree());
            answers.WriteLine(problem is Failure ? problem.Message : problem);
            (command, failed) = (Shoot("failed"), true);
        }
    }

    void Report()
    {
        answers.WriteLine(failed ? "failed" : "ok");
        answers.Flush();
        (command, failed, takesPicture) = (null, false, false);
    }

    IEnumerator<float> Obey(string line)
    {
        var words = Words(line);
        string first = words.Count > 1 ? words[1] : "";
        if (words[0] is "mouse" or "click" or "aim" or "fight" || first is "W" or "A" or "S" or "D" or "Q") inHand = default;
        return words[0] switch
        {
            "quit" => Quit(),
            _ when first == "" => throw new Failure("A word is missing."),
            "wait" => Until(() => Sight.Find(first).Count > 0, Number(words, 2, Patience), $"There is no active object \"{first}\"."),
            "usable" => Until(() => Sight.Find(first).Exists(IsUsable),
                Number(words, 2, Patience), $"There is no usable button \"{first}\"."),
            "text" => Until(() => Sight.Reads(first), Number(words, 2, Patience), $"Nothing that is seen reads \"{first}\"."),
            "press" => Press(first, Tap, default),
            "dismiss" => Dismiss(words[1..]),
            "answer" => Answer(first, words.Count > 2 ? words[2] : throw new Failure("A word is missing."), Number(words, 3, Patience)),
            "hold" => Press(first, Number(words, 2), default),
            "drag" => Press(first, Tap, new(Number(words, 2), Number(words, 3))),
            "type" => Type(first),
            "key" => Strike(KeyNamed(first), Number(words, 2, Tap)),
            "down" or "up" => Feed(() => Input.FeedKey(KeyNamed(first), words[0] == "down")),
            "finger" => Finger((int)Number(words, 1), new(Number(words, 2), Number(words, 3)), words[^1]),
            "face" => Face(new(Number(words, 1), Screen.Height - Number(words, 2))),
            "aim" => Aim(first, Number(words, 2, 0)),
            "fight" => Fight(first, Number(words, 2)),
            "play" => Play(first, Number(words, 2)),
            "hurry" => Hurry(first),
            "whistle" => Whistle(Number(words, 1)),
            "mouse" => Move(new(Number(words, 1), Number(words, 2))),
            "click" => Click(new(Number(words, 1), Screen.Height - Number(words, 2)), Number(words, 3, Tap)),
            "wheel" => Turn(first, Number(words, 2)),
            "clock" => Pass(TimeSpan.FromHours(Number(words, 1))),
            "give" => Give(first, (int)Number(words, 2, 1)),
            "limit" => Limit((int)Number(words, 1)),
            "played" => Count((int)Number(words, 1)),
            "quality" => Feed(() => Draw((Game.eGraphicQuality)(int)Number(words, 1))),
            "seconds" => Rest(Number(words, 1)),
            "pictures" => Film(Number(words, 1)),
            "notes" => Feed(() => notePause = Number(words, 1)),
            "shot" => Shoot(first),
            "servers" => Switch(first == "start"
                || (first == "stop" ? false : throw new Failure("The servers can \"stop\" and \"start\"."))),
            _ => throw new Failure($"There is no command \"{words[0]}\"."),
        };
    }

    // Quotes hold a text together.
    static List<string> Words(string line)
    {
        var words = new List<string>();
        for (int at = 0; at < line.Length;)
        {
            if (line[at] == ' ') { at++; continue; }
            bool quoted = line[at] == '"';
            int from = quoted ? at + 1 : at, end = line.IndexOf(quoted ? '"' : ' ', from);
            if (end < 0) end = quoted ? throw new Failure("A quote is not closed.") : line.Length;
            words.Add(line[from..end]);
            at = end + 1;
        }
        return words.Count > 0 ? words : [""];
    }

    static float Number(List<string> words, int place, float? without = null)
    {
        if (place >= words.Count) return without ?? throw new Failure("A number is missing.");
        return float.TryParse(words[place], NumberStyles.Float, CultureInfo.InvariantCulture, out float number)
            ? number : throw new Failure($"\"{words[place]}\" is no number.");
    }

    static IEnumerator<float> Until(Func<bool> condition, float seconds, string otherwise)
    {
        for (double start = waited; !condition();)
        {
            if (waited - start > seconds) throw new Failure(otherwise);
            yield return 0;
        }
    }

    // Such a window may follow a row of requests, or the one before it.
    static IEnumerator<float> Dismiss(List<string> paths)
    {
        const float UntilNext = .5f;        // seconds
        foreach (string path in paths)
        {
            for (int quiet = 0; quiet < QuietFrames; quiet = Game.Core.Presenter.Get<Game.WebProcessor>()!.isProcWeb ? 0 : quiet + 1)
                yield return 0;
            if (Sight.Find(path).Count == 0) continue;
            for (var press = Press(path, Tap, default); press.MoveNext();) yield return press.Current;
            if (paths.Count > 1) yield return UntilNext;
        }
    }

    static IEnumerator<float> Answer(string button, string until, float seconds)
    {
        for (double start = waited; Sight.Find(until).Count == 0;)
        {
            if (waited - start > seconds) throw new Failure($"There is no active object \"{until}\".");
            Vector2 at = default;
            if (Reach(button, ref at) == null)
                for (var press = Press(button, Tap, default); press.MoveNext();) yield return press.Current;
            yield return 0;
        }
    }

    static bool IsUsable(SceneObject o) => o.Get<Button>() is var button && button != null && button.Enabled;

    static IEnumerator<float> Rest(float seconds)
    {
        yield return seconds;
    }

    // What moves or is not there yet gets a moment's time, as a person would give it.
    static IEnumerator<float> Press(string path, float seconds, Vector2 way)
    {
        Vector2 at = default;
        for (double start = waited; ;)
        {
            var before = at;
            string? obstacle = Reach(path, ref at);
            if (obstacle == null && at == before) break;
            if (waited - start > PressPatience) throw new Failure(obstacle ?? $"\"{path}\" does not stand still.");
            yield return 0;
        }

        bool finger = Input.MouseCaptured;
        Point(finger, at, false);
        yield return 0;
        Point(finger, at, true, true);
        yield return way == default ? seconds : 0;
        // Rests at the end, or a list would fly on.
        for (float step = 1, steps = MathF.Max(4, way.Length() / 25); way != default && step <= steps + 6; step++)
        {
            Point(finger, at + way * MathF.Min(step / steps, 1), true);
            yield return 0;
        }
        Point(finger, at + way, false, true);
        yield return 0;
        yield return 0;
    }

    // A captured mouse points at nothing: then it is a finger.
    static void Point(bool finger, Vector2 at, bool down, bool changes = false)
    {
        if (finger)
        {
            if (down || changes) Input.FeedTouch(1, at, down);
            return;
        }
        Input.FeedPointer(at);
        if (changes) Input.FeedKey(Key.MouseLeft, down);
    }

    // Finds the first object of that path that can be touched; otherwise says why there is none.
    static string? Reach(string path, ref Vector2 at)
    {
        string obstacle = $"There is no active object \"{path}\".";
        foreach (var o in Sight.Find(path))
        {
            PanelPart? aim = o.InChildren<TouchArea>();
            var area = o.InParents<TouchArea>();    // a label on a button
            if (aim != null) area = (TouchArea)aim;
            else aim = o.InChildren<Widget>();
            if (aim == null || area == null)
            {
                obstacle = $"\"{Sight.Path(o)}\" cannot be touched.";
                continue;
            }
            var middle = Sight.Middle(aim);
            var top = Pointing.At(middle);
            if (top == area)
            {
                at = middle;
                return null;
            }
            obstacle = $"\"{Sight.Path(o)}\" is "
                + (top != null ? $"covered by \"{Sight.Path(top.Object)}\"." : $"out of sight, at {middle.X:0} {middle.Y:0}.");
        }
        return obstacle;
    }

    static IEnumerator<float> Type(string text)
    {
        if (Input.TextFocus == null) throw new Failure("No text field takes the keys: press one first.");
        foreach (var character in text.EnumerateRunes())
        {
            Input.FeedCharacter(character.Value);
            yield return 0;
        }
        yield return 0;
    }

    static IEnumerator<float> Strike(Key key, float seconds)
    {
        Input.FeedKey(key, true);
        yield return seconds;
        Input.FeedKey(key, false);
        yield return 0;
        yield return 0;
    }

    static IEnumerator<float> Move(Vector2 way)
    {
        Input.FeedMouse(way);
        if (!Input.MouseCaptured) Input.FeedPointer(Input.Pointer + way);
        yield return 0;
        yield return 0;
    }

    static IEnumerator<float> Click(Vector2 at, float seconds)
    {
        Input.FeedPointer(at);
        yield return 0;
        for (var click = Strike(Key.MouseLeft, seconds); click.MoveNext();) yield return click.Current;
    }

    // Notches count upwards, as on the wheel.
    static IEnumerator<float> Turn(string path, float notches)
    {
        var found = Sight.Find(path);
        var aim = found.Count == 0 ? null : found[0].InChildren<Widget>();
        if (aim == null) throw new Failure($"There is nothing to see at \"{path}\".");
        Input.FeedPointer(Sight.Middle(aim));
        yield return 0;
        Input.FeedWheel(notches);
        yield return Glide;
    }

    // The servers' time goes on; the client learns of it as it would: with its next look at the account.
    IEnumerator<float> Pass(TimeSpan time)
    {
        Ahead += time;
        if (Game.GameRegistry.Current is { } registry) registry.errorTimetoDB += time;
        yield return 0;
    }

    IEnumerator<float> Give(string code, int count)
    {
        if (ownServers() is not { } servers || Game.GameRegistry.Current is not { User.USN: > 0 } registry)
            throw new Failure("Only a player who has logged in at the program's own servers can be given something.");
        servers.Players.Give(registry.User.USN, code, count);
        yield return 0;
    }

    static void Draw(Game.eGraphicQuality quality)
    {
        var option = Game.Core.Singleton.Get<Game.Option>() ?? throw new Failure("The game has not begun.");
        option.GraphicQuality = quality;
        option.ResetGraphic();
    }

    IEnumerator<float> Film(float pause) => Feed(() => (filmPause, nextPicture) = (pause, 0));

    void TakeNextPicture()
    {
        nextPicture = Clock.Now + filmPause;
        Save($"{++filmed:000}");
        TakeNote(notePause);
    }

    // Without a window the picture is the tree of what would be seen.
    void Save(string name)
    {
        string path = Path.Combine(folder, name);
        if (Window.IsOpen) Window.SaveScreenshot(path + ".png");
        else Files.Write(path + ".txt", Sight.Tree());
    }

    IEnumerator<float> Shoot(string name)
    {
        takesPicture = true;
        for (int takes = 0; takes == 0 || NeedsAnother(takes); takes++)
        {
            Save(name);
            yield return 0;
        }

        // The first take orders the pictures that have never been drawn, in a hurry not before the second; nobody looks at a page without them.
        static bool NeedsAnother(int takes) => DesktopApplication.Hurries && takes == 1 || Interface.Painting;
    }

    IEnumerator<float> Switch(bool on)
    {
        var switching = switchServers(on);
        while (!switching.IsCompleted) yield return 0;
        if (switching.Exception is { } problem) throw new Failure(problem.GetBaseException().Message);
    }

    static IEnumerator<float> Quit()
    {
        App.Quit();
        yield break;
    }
}
