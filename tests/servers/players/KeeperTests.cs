/*
 * Plays short evenings against a real database file in a temporary folder, damages that file, its
 * seal, a copy or its log, and checks what the next start still finds. Play stores a number of
 * points and ends in order or as if killed, Damage alters one byte, and Next starts the server
 * again and reports the points and whether Rescue was set. Each evening overwrites exp, so the
 * number read back tells which evening survived. The order of steps matters, since a start may
 * itself change the files.
 */
using System.IO;
using System.Linq;
using Game;
using Microsoft.Data.Sqlite;

namespace Servers.Tests;

/// A player's progress, through damage to the file that holds it.
public sealed class KeeperTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so no case meets the files of another.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    string file => Path.Combine(folder, "players.db");

    public KeeperTests() => DataType.Know(typeof(Core).Assembly);

    public void Dispose() => Directory.Delete(folder, true);

    /// An evening: logs in, plays for so many points, and ends in order, or is killed: then all files stay as the running program had them.
    void Play(int exp, bool killed = false)
    {
        var files = new Dictionary<string, byte[]>();
        using (var server = Start())
        {
            server.Serve("u1=138&u2=D&u3=me", new("line"));
            // Goes past the server through a second connection. The login has to come first,
            // because the update finds its account through logins.
            Edit($"update accounts set exp = {exp} where usn = (select usn from logins)");
            // Read while the server still runs, so that the orderly end, which follows in any
            // case, can be undone below.
            if (killed) files = All().ToDictionary(path => path, File.ReadAllBytes);
        }
        if (!killed) return;
        // Deleted first, or a file that only the orderly end made would stay beside the restored
        // ones.
        foreach (string path in All()) File.Delete(path);
        foreach (var (path, bytes) in files) File.WriteAllBytes(path, bytes);
    }

    string[] All() => Directory.GetFiles(folder, "*", SearchOption.AllDirectories);

    WebServer Start() => new(file, new(BuiltIn.PackedFolder), () => DateTime.Now);

    object? Edit(string sql)
    {
        // A pooled connection would keep the file open after its disposal, in the way of the
        // deletions and overwriting here.
        using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
        connection.Open();
        using var command = connection.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    static void Damage(string file, int place)
    {
        byte[] bytes = File.ReadAllBytes(file);
        // Flipping bits changes any value, 0 included: 0x00 becomes 0x55 and 0x55 becomes 0x00.
        bytes[place] ^= 0x55;
        File.WriteAllBytes(file, bytes);
    }

    // What the next start finds, and whether it had to go back.
    (long Exp, bool Rescued) Next()
    {
        using var server = Start();
        // Without an account coalesce gives 0, so a game begun anew reads as 0 points and the cast
        // never meets a null.
        return ((long)Edit("select coalesce((select exp from accounts where usn in (select usn from logins)), 0)")!, server.Rescue != null);
    }

    [Theory]
    [InlineData(0), InlineData(18), InlineData(60), InlineData(5000), InlineData(100_000)]
    public void Any_changed_byte_is_noticed_after_an_orderly_end_and_nothing_is_lost(int place)
    {
        Play(exp: 10);
        Play(exp: 20);
        Damage(file, place);
        Assert.Equal((20, true), Next());
        // The second start finds nothing wrong, so the first has also mended the file.
        Assert.Equal((20, false), Next());
        Assert.Single(Directory.GetFiles(folder, "*.damaged-*"));
    }

    [Fact]
    public void A_damaged_copy_is_passed_over_and_a_damaged_seal_does_no_harm()
    {
        Play(exp: 10);
        Play(exp: 20);
        Damage(file + ".seal", 3);
        Assert.Equal((20, false), Next());
        Play(exp: 30);
        string newest = Directory.GetFiles(file + ".copies", "*.db").MaxBy(File.GetLastWriteTimeUtc)!;
        Damage(newest, 9000);
        // File and newest copy are both broken now, so the start must reach back past 30 to 20.
        Damage(file, 9000);
        Assert.Equal((20, true), Next());
    }

    [Fact]
    public void After_a_kill_the_file_goes_on_if_it_is_whole_and_else_the_last_evening()
    {
        Play(exp: 10);
        Play(exp: 20, killed: true);
        Assert.Equal((20, false), Next());
        // These 30 points never see an orderly end. Once the file is overwritten, the 20 that the
        // last Next closed in order remain.
        Play(exp: 30, killed: true);
        File.WriteAllText(file, "no players");
        Assert.Equal((20, true), Next());
        File.Delete(file);
        Assert.Equal((20, true), Next());
    }

    [Fact]
    public void After_a_kill_a_damaged_log_costs_at_most_the_evening_and_never_in_silence()
    {
        Play(exp: 10);
        Play(exp: 20, killed: true);
        var files = All().ToDictionary(path => path, File.ReadAllBytes);
        const int Places = 12;
        for (int place = 0; place < Places; place++)
        {
            foreach (string path in All()) File.Delete(path);
            foreach (var (path, bytes) in files) File.WriteAllBytes(path, bytes);
            // Dividing first keeps the place inside the log: a length of 1200 gives 0, 100 and so
            // on up to 1100.
            Damage(file + "-wal", files[file + "-wal"].Length / Places * place);
            var (exp, rescued) = Next();
            Assert.True(exp == 20 || exp == 10 && rescued, $"{place}: {exp}, {rescued}");
        }
    }

    [Fact]
    public void Without_any_copy_the_game_begins_anew_and_keeps_the_damaged_file()
    {
        File.WriteAllText(file, "no players");
        Assert.Equal((0, true), Next());
        Assert.Equal("no players", File.ReadAllText(Directory.GetFiles(folder, "*.damaged-*").Single()));
    }
}
