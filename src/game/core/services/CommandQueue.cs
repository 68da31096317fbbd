namespace Game;

// Commands that wait for their turn. One that is not due yet goes to the back.
public sealed class CommandQueue
{
    readonly record struct CommandContainer(Command Command, CommandContainer.eDelayType DelayType,
        long FrameCalled, int ExecuteDelayFrame, float TimeCalled, float ExecuteDelayTime)
    {
        public enum eDelayType { Frame, Time }

        public bool IsDue => DelayType == eDelayType.Frame
            ? Clock.Frame - FrameCalled >= ExecuteDelayFrame : Clock.LevelNow - TimeCalled >= ExecuteDelayTime;
    }

    readonly Queue<CommandContainer> _queue = [];
    int _delayCommands;   // put back since the queue was last empty

    public void Push(Command command) => Push(command, 0);
    public void Push(Command command, int frameDelay) =>
        _queue.Enqueue(new(command, CommandContainer.eDelayType.Frame, Clock.Frame, frameDelay, 0, 0));

    // Seconds count on the level's clock, which starts anew with each level.
    public void Push(Command command, float timeDelay) =>
        _queue.Enqueue(new(command, CommandContainer.eDelayType.Time, 0, 0, Clock.LevelNow, timeDelay));

    // One pass: everything that is due. A negative count sets no limit.
    public void Process(int commands = -1)
    {
        while (commands-- != 0 && _ProcessCommand()) { }
    }

    bool _ProcessCommand()
    {
        if (!_queue.TryDequeue(out var next))
        {
            _delayCommands = 0;
            return false;
        }
        if (next.IsDue)
        {
            try { next.Command.Execute(); } catch (Exception e) { Log.Error(e); }
            return _queue.Count > 0;
        }
        _queue.Enqueue(next);
        return ++_delayCommands < _queue.Count;
    }
}
