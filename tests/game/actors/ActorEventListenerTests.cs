/*
 * Checks whom ActorEventListener calls, and in what order, when listeners register twice, are
 * destroyed, leave or join. Listen registers an Ear that writes its name into the shared list
 * heard; Publish empties that list, raises the alarm and returns the names run together, so "AC"
 * means that A was called, then C.
 */
namespace Game.Tests;

public sealed class ActorEventListenerTests : IDisposable
{
    readonly Session session = new();
    readonly List<string> heard = [];

    public void Dispose() => session.Dispose();

    sealed class Ear : Component, iActorEventHandleInterface
    {
        public Action Hear = () => { };
        public void OnActorEvent(ActorEvent actorEvent) => Hear();
    }

    Ear Listen(string name, Action<Ear>? then = null)
    {
        var ear = new SceneObject(name).Add<Ear>();
        ear.Hear = () =>
        {
            heard.Add(name);
            then?.Invoke(ear);
        };
        ActorEventListener.RegisterListener(EActorEvent.Alarm, ear);
        return ear;
    }

    string Publish()
    {
        heard.Clear();
        ActorEventListener.OnActorEvent(EActorEvent.Alarm);
        return string.Concat(heard);
    }

    [Fact]
    public void Listeners_hear_once_in_their_order_until_they_are_gone_or_a_new_match_begins()
    {
        var (a, b, _) = (Listen("A"), Listen("B"), Listen("C"));
        ActorEventListener.RegisterListener(EActorEvent.Alarm, a);
        Assert.Equal("ABC", Publish());
        b.Object.DestroyNow();
        Assert.Equal("AC", Publish());
        ActorEventListener.Init();
        Assert.Equal("", Publish());
    }

    [Fact]
    public void Who_leaves_during_a_publish_makes_the_next_one_miss_it_and_who_joins_hears_it()
    {
        Listen("A", ear =>
        {
            ActorEventListener.UnRegisterListener(EActorEvent.Alarm, ear);
            Listen("D");
        });
        Listen("B");
        Listen("C");
        // A leaves and D joins inside A's own call: B, next in line, is passed over this time,
        // while D at the end is still reached.
        Assert.Equal("ACD", Publish());
        Assert.Equal("BCD", Publish());
    }
}
