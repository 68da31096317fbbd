/*
 * Checks the order in which a state machine leaves one state and enters the next. Each room writes
 * its calls into a list, together with the state that the process names at that moment.
 */
namespace Game.Tests;

public class FsmTests
{
    sealed class Room(string name, List<string> seen) : FsmState
    {
        /// <summary>
        /// On entry the process already names the new state, on exit still the old one; a null
        /// state prints as nothing.
        /// </summary>
        public override void Entry(FsmProcess process, FsmState? state) => seen.Add($"into {name}, now {process.State}, from {state}");
        public override void Exit(FsmProcess process, FsmState? state) => seen.Add($"out of {name}, still {process.State}, to {state}");
        public override void Event(FsmProcess process, FsmEvent fsmEvent) => Transition(process, null);
        public override string ToString() => name;
    }

    [Fact]
    public void A_state_leaves_before_the_next_one_enters()
    {
        var seen = new List<string>();
        FsmState hall = new Room("hall", seen), attic = new Room("attic", seen);
        var process = new FsmProcess();
        process.Transition(hall);
        process.Transition(attic);
        // Three calls bring a single exit: once the attic has left for null, no state is there to
        // react.
        process.Notify(null);
        process.Notify(new());
        process.Notify(new());
        Assert.Equal(["into hall, now hall, from ", "out of hall, still hall, to attic",
            "into attic, now attic, from hall", "out of attic, still attic, to "], seen);
        Assert.Null(process.State);
    }
}
