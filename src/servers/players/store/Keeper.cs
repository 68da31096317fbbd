using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Threading;
using Engine;
using Microsoft.Data.Sqlite;

namespace Servers;

/// The players' file was damaged: the game goes on from the copy of that moment, or anew when there is none; or only the last writes are lost.
public sealed record Rescue(DateTime? From, string Damaged, bool OnlyTheEnd = false);

/// Brings the players' file from one run to the next. An orderly end leaves a seal, the file's hash, which tells any changed byte. After a
/// kill there is none, and the log of the last writes and SQLite's own check say what they can. Copies of the last runs stand by for a file that is damaged.
sealed class Keeper : IDisposable
{
    const int CopiesKept = 5;
    static readonly TimeSpan firstCopy = TimeSpan.FromMinutes(3), betweenCopies = TimeSpan.FromMinutes(10);

    readonly string file, folder;
    readonly int run;               // numbers and not dates, so that a wrong clock makes no old copy the newest
    readonly Lock copying = new();
    readonly Timer timer;

    /// What had to be done before the file could be used, or null.
    public Rescue? Rescue { get; }

    public Keeper(string file)
    {
        (this.file, folder) = (file, file + ".copies");
        Directory.CreateDirectory(folder);
        int[] copies = Copies();
        if (File.Exists(file)) File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose();   // else all looks damaged
        var log = new WriteLog(file);
        string damagedLog = log.IsWhole ? "" : KeepLog(log.IsBehindFile);
        bool isTorn = log.IsTorn && copies.Length > 0;
        if (!(IsFilled(file) ? !isTorn && IsSound(file) : copies.Length == 0)) Rescue = GoBack(copies);
        else if (!log.IsWhole && !log.IsNeedless) Rescue = new(null, damagedLog, OnlyTheEnd: true);
        File.Delete(SealOf(file));
        run = copies.FirstOrDefault() + 1;
        timer = new(_ => Copy(), null, firstCopy, betweenCopies);
    }

    static string SealOf(string file) => file + ".seal";

    string CopyOf(int run) => Path.Combine(folder, run.ToString(CultureInfo.InvariantCulture) + ".db");

    // The newest first.
    int[] Copies() =>
    [
        .. Directory.GetFiles(folder, "*.db").Select(path => int.TryParse(Path.GetFileNameWithoutExtension(path), out int run) ? run : 0)
            .Where(run => run > 0).OrderDescending(),
    ];

    static bool IsFilled(string file) => new FileInfo(file) is { Exists: true, Length: > 0 };

    static bool IsSound(string file) => ReadSeal(file) is { } seal ? seal == Hash(file) : PassesCheck(file);

    // Written twice: a damaged seal says nothing about the file.
    static string? ReadSeal(string file)
    {
        if (!File.Exists(SealOf(file))) return null;
        string[] hashes = File.ReadAllText(SealOf(file)).Split(' ');
        return hashes.Length == 2 && hashes[0] == hashes[1] ? hashes[0] : null;
    }

    static void Seal(string file)
    {
        string hash = Hash(file);
        File.WriteAllText(SealOf(file), $"{hash} {hash}");
    }

    static string Hash(string file)
    {
        using var bytes = File.OpenRead(file);
        return Convert.ToHexString(SHA256.HashData(bytes));
    }

    static bool PassesCheck(string file)
    {
        try
        {
            using var connection = Open(file);
            using var check = connection.CreateCommand();
            check.CommandText = "pragma integrity_check";
            return check.ExecuteScalar() is "ok" && Schema.IsWhole(connection);
        }
        catch (SqliteException e) when (!IsOutside(e))
        {
            return false;
        }
    }

    // A full disk, a lock or a lack of memory is no damage.
    static bool IsOutside(SqliteException e) => e.SqliteErrorCode is SQLitePCL.raw.SQLITE_BUSY or SQLitePCL.raw.SQLITE_LOCKED
        or SQLitePCL.raw.SQLITE_NOMEM or SQLitePCL.raw.SQLITE_IOERR or SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_CANTOPEN;

    static SqliteConnection Open(string file)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    string Damaged => $"{file}.damaged-{DateTime.Now:yyyyMMdd-HHmmss}";

    string KeepLog(bool goesOnWithoutIt)
    {
        string kept = Damaged + "-wal";
        if (File.Exists(file + "-wal")) File.Copy(file + "-wal", kept, overwrite: true);
        if (!goesOnWithoutIt) return kept;
        File.Delete(file + "-wal");
        File.Delete(file + "-shm");
        return kept;
    }

    // Killed at any step, the next start begins with the first one again. The log goes with its file: it would be played into the copy.
    Rescue GoBack(int[] copies)
    {
        string? copy = copies.Select(CopyOf).FirstOrDefault(IsSound), fresh = file + ".new";
        if (copy != null) File.Copy(copy, fresh, overwrite: true);
        string damaged = Damaged;
        foreach (string part in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + part)) File.Move(file + part, damaged + part, overwrite: true);
        if (copy != null) File.Move(fresh, file);
        return new(copy == null ? null : File.GetLastWriteTime(copy), damaged);
    }

    /// Copies the file while it is in use. False when that failed, or when the file is no longer sound.
    public bool Copy()
    {
        string copy = CopyOf(run), fresh = copy + ".new";
        lock (copying)
            try
            {
                File.Delete(fresh);
                using (var source = Open(file))
                using (var target = Open(fresh)) source.BackupDatabase(target);
                if (!PassesCheck(fresh)) throw new IOException("it is damaged");
                File.Delete(SealOf(copy));
                File.Move(fresh, copy, overwrite: true);
                Seal(copy);
                foreach (int old in Copies().Skip(CopiesKept)) Drop(CopyOf(old));
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or SqliteException)
            {
                Log.Warn($"{file} was not copied: {e.Message}");
                return false;
            }
    }

    static void Drop(string copy)
    {
        File.Delete(copy);
        File.Delete(SealOf(copy));
    }

    /// After the file has been closed for good. Another program may still use it: then its log is there, and the file will change.
    public void Seal()
    {
        try
        {
            Seal(file);
            if (File.Exists(file + "-wal")) File.Delete(SealOf(file));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { }      // half a seal is none
    }

    public void Dispose() => timer.Dispose();
}
