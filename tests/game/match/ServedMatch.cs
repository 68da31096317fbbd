using static Game.WYUSER_GAMESERVER_PROTOCOL;

namespace Game.Tests;

/// A match of two against two in the depot, whose game server is a script. The player is the host; the others are people.
public abstract class ServedMatch : IDisposable
{
    protected readonly LocalMatch match;
    protected readonly ScriptedLine line;

    protected CharacterHuman Me => match.Me;
    protected CharacterHuman Mate => match.Soldiers[1];
    protected CharacterHuman[] Enemies => match.Soldiers[2..];

    protected ServedMatch(eGameMode mode, string objects = "", int bots = 3)
        : this(new(Depot.Name, 1, new() { Mode = mode, Bots = bots, Prepare = room => room.Players.ForEach(player => player.IsAI = false) },
            Depot.With(objects))) { }

    protected ServedMatch(LocalMatch loaded)
    {
        match = loaded;
        line = new();
        var tcp = Core.Singleton.Get<GameNet>()!.TCP!;
        tcp.CreateSession();
        tcp.Connect("game", 1, NetContent.eServerType.GameServer);
    }

    public void Dispose() => match.Dispose();

    protected void Tell(WYUSER_GAMESERVER_PROTOCOL id, params object[] values)
    {
        line.Tell((ushort)id, values);
        match.Frames();
    }

    protected void Begin()
    {
        match.Frames(3);
        Tell(WY_PLAY_START_NOTICE);
        line.Take();
    }

    /// The bodies of the messages of that kind since the last look.
    protected List<byte[]> Sent(WYUSER_GAMESERVER_PROTOCOL id) =>
        line.Take().FindAll(message => message.StartsWith($"{(int)id} ")).ConvertAll(message =>
            Convert.FromHexString(message.Split(' ')[1]));
}
