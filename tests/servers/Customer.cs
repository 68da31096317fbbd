/*
 * Checks that the player database stays consistent when the process that writes it is killed.
 * Survive starts the given program again and again and passes the folder in an environment
 * variable; Shop is the part that buys, equips and resells through its own WebServer and prints a
 * line for each answered purchase. Survive counts these lines, kills the process after a random
 * number of them and compares the count with the gold, weapons and equipment in the SQLite file.
 * All rounds share one database, so the totals run on.
 */
using System;
using System.Diagnostics;
using System.IO;
using Engine;
using Game;
using Microsoft.Data.Sqlite;

namespace Servers.Tests;

/// Buys, sells and equips as fast as a server answers, in a process of his own that is killed at any moment. Afterwards his money and his weapons must agree.
static class Customer
{
    const long Money = 1_000_000_000;
    /// <summary>
    /// Survive works out the expected gold from these prices, so they must equal what the server
    /// takes and pays. Item 301 is stored as AR00301.
    /// </summary>
    const int Rifle = 301, Price = 40000, Resale = 4000;

    static string FileIn(string folder) => Path.Combine(folder, "players.db");

    /// Never ends by itself. Every answered purchase is a line.
    public static void Shop(string folder)
    {
        DataType.Know(typeof(Core).Assembly);
        using var server = new WebServer(FileIn(folder), new(BuiltIn.PackedFolder), () => DateTime.Now);
        var line = new Caller("line");
        long usn = Number(Ask("138&u2=D&u3=customer"), "usn");
        // Later rounds must find more than half left and keep their gold, because Survive reckons
        // from a single grant. Half lasts for at least 500,000,000 / 40,000 = 12,500 purchases.
        if (Number(Ask($"2&u2={usn}&u3=1"), "gold") < Money / 2) Read(folder, $"update accounts set gold = {Money} where usn = {usn}");
        long soldier = Number(Ask($"3&u2={usn}"), "isn");
        while (true)
        {
            long isn = Number(Ask($"6&u2={usn}&u3={Rifle}&u4=1"), "isn");
            System.Console.Out.WriteLine("bought");
            System.Console.Out.Flush();
            Ask($"18&u2={usn}&u3=0&u4=&u5={isn}&u6=&u7=0&u8=0&u9=0&u10=&u11=&u12=0&u13=0&u14={soldier}&u15=N");
            // Only a weapon number divisible by three leads to a sale, so the stock grows. The
            // oldest rifle goes, never the one just equipped.
            if (isn % 3 != 0) continue;
            long older = Read(folder, $"select min(isn) from weapons where usn = {usn} and itemcode = 'AR00301'");
            if (older != isn) Ask($"86&u2={usn}&u3=AR00301&u4={older}");
        }

        JsonTree Ask(string query)
        {
            JsonTree.Read(server.Serve("u1=" + query, line), out var reply);
            // A refusal throws and ends the process, which Survive then reports as a customer who
            // ended by himself.
            return reply["result"].Number() == 1 ? reply["rows"][0] : throw new InvalidOperationException($"{query}: {reply["result"].Text}");
        }
    }

    static long Number(JsonTree row, string column) => row[column].Number();

    static long Read(string folder, string sql)
    {
        // Without pooling the file is released on dispose and doesn't stay open between rounds or
        // when the folder is deleted.
        using var file = new SqliteConnection($"Data Source={FileIn(folder)};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = sql;
        // No row, or a null such as the sum over an empty table, counts as 0.
        return command.ExecuteScalar() is long number ? number : 0;
    }

    /// Starts him and kills him so many times; what is wrong afterwards, or nothing.
    public static string Survive(int kills, string program, params string[] arguments)
    {
        string folder = Directory.CreateTempSubdirectory("customer").FullName;
        long answered = 0;
        for (int i = 1; i <= kills; i++)
        {
            var start = new ProcessStartInfo("dotnet", [program, .. arguments]) { RedirectStandardOutput = true };
            start.Environment[nameof(Customer)] = folder;
            using var process = Process.Start(start)!;
            int wait = Random.Shared.Next(1, 200);
            // Goes on after the kill until the pipe is empty, so lines already written still
            // count. By then wait is below zero and Kill isn't called again; a wait above zero at
            // the end means the kill was never reached.
            for (string? line; (line = process.StandardOutput.ReadLine()) != null;)
            {
                if (line != "bought") continue;
                answered++;
                if (--wait == 0) process.Kill();
            }
            process.WaitForExit();
            if (wait > 0) return $"The customer ended by himself with {process.ExitCode}.";

            long bought = Read(folder, "select sum(buy_count) from history"), own = Read(folder, "select count(*) from weapons where itemcode = 'AR00301' and usn = (select usn from logins)");
            long gold = Read(folder, "select gold from accounts where usn = (select usn from logins)"), carried = Read(folder, "select count(*) from equipment join weapons on a_isn = isn where equipment.usn = (select usn from logins)");
            // Each kill may hit between storing a purchase and printing its line, so one extra per
            // round is allowed: 250 lines after 3 kills accept 250 to 253. Fewer means that an
            // answered purchase was lost.
            if (bought < answered || bought > answered + i) return $"Kill {i}: {answered} purchases were answered, {bought} are known.";
            // Weapons missing from the stock count as sold: 10 purchases with 8 left must give
            // 1,000,000,000 - 400,000 + 8,000 = 999,608,000.
            if (gold != Money - bought * Price + (bought - own) * Resale) return $"Kill {i}: {gold} gold after {bought} purchases with {own} weapons left.";
            // An equipped number without its weapon drops out of the join and gives 0.
            if (carried != 1) return $"Kill {i}: the soldier carries what is not there.";
        }
        // Reached only when every round agreed; after a failure the database stays for a look.
        Directory.Delete(folder, true);
        return "";
    }
}
