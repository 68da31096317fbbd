namespace Game;

public abstract partial class Mode
{
    // The match's clock. It goes by real time, whatever the game's speed, and stands until it is reset.
    public class TimeCondition(float limit, Action? timeover)
    {
        const float LongestMatch = 3600;

        float _start, _breakTime;
        float _syncTime;        // what the game server's clock is ahead

        public float Limit { get; set; } = limit;
        public float Current { get; set; }          // real time, less the breaks
        public bool Break { get; set; } = true;
        public Action? Timeover => timeover;

        public float Start
        {
            get => _start;
            set => (_start, _syncTime) = (value, 0);
        }

        public virtual float Elapsed => Current - _start;
        public virtual float Remain => Limit - Elapsed - _syncTime;

        public void Reset()
        {
            Break = false;
            Start = Current = Clock.RealNow;
        }

        // Tells that the time is over in every frame, until somebody stops the clock.
        public virtual void Proc()
        {
            if (Break)
            {
                _breakTime = Clock.RealNow - Current;
                return;
            }
            Advance();
            if (Elapsed >= Limit) timeover?.Invoke();
        }

        void Advance() => Current = Clock.RealNow - _breakTime;

        // The rounds of a demolition match are the host's to time.
        public void SyncTime(float remainTime)
        {
            if (Util.IsDemolitionModePlay() || remainTime > LongestMatch) return;
            if (!Break) Advance();      // messages are read before this frame is counted, which may have been a long one
            _syncTime = Limit - Elapsed - remainTime;
        }
    }

    // Further ends of a match, for a mode to fill in.
    public class MissionCondition
    {
        public virtual void Proc() { }
    }

    public class AnnihilationCondition
    {
        public virtual void Proc() { }
    }
}
