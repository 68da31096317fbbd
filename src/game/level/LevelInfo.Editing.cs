/*
 * Keeps a record for each placed actor in the list placeActorData and, under its window id, in
 * dicActorData. A record enters both through OnCreatePlacableActor and leaves both through Forget,
 * which the three removing methods call with different conditions. The two agree only as long as
 * other code doesn't change one of them alone. An actor's own record is found by a search through
 * the list.
 */
using System.Numerics;

namespace Game;

// What a level editor keeps about the placed actors: each is a window in its graph. Play uses none of it.
public partial class LevelInfo
{
    public sealed class ActorPlaceData
    {
        public int _windowid;
        public GameActor? _actor;
        public bool _bIsTrigger, _bIsSpawner;
        public Vector4 _windowRect = new(0, 0, 250, 200);
        public int _treedepth = -1, _treeorder = -1;
        public readonly List<int> inputs = [], outputs = [];        // window ids
    }

    public sealed class ActorGroupData
    {
        public int _windowid;
        public Vector4 _windowRect;
        public readonly List<int> _groupActors = [];                // window ids
    }

    public readonly List<ActorPlaceData> placeActorData = [];
    public readonly List<ActorGroupData> groupData = [];
    public readonly Dictionary<int, ActorPlaceData> dicActorData = [];      // by window id
    public int ActorIDStartIndex = 11;

    // None for an actor that has its window already.
    public ActorPlaceData? OnCreatePlacableActor(GameActor? actor)
    {
        if (actor == null || GetPlaceData(actor) != null) return null;
        var data = new ActorPlaceData
        {
            _windowid = MakePlaceActorWindowID(),
            _actor = actor,
            _bIsTrigger = actor is GameTrigger,
            _bIsSpawner = actor is ActorSpawner,
        };
        placeActorData.Add(data);
        return dicActorData[data._windowid] = data;
    }

    public ActorPlaceData? GetPlaceData(GameActor actor) => placeActorData.Find(data => data._actor == actor);

    /// <summary>
    /// One above the highest id in the list, or 0 when the list is empty. With 0, 1 and 2 in use,
    /// removing 1 still gives 3 next, while removing 2 gives 2 again.
    /// </summary>
    public int MakePlaceActorWindowID()
    {
        int next = 0;
        foreach (var data in placeActorData) next = Math.Max(next, data._windowid + 1);
        return next;
    }

    public void OnDestroyPlacableActor(GameActor actor) => Forget(data => data._actor == actor);
    public void ArrangePlacableActor() => Forget(data => data._actor == null);
    public void ClearPlacableActorData() => Forget(_ => true);

    void Forget(Predicate<ActorPlaceData> which)
    {
        // The dictionary comes first: once the list is emptied, nothing tells which ids have to
        // go.
        foreach (var data in placeActorData.FindAll(which)) dicActorData.Remove(data._windowid);
        placeActorData.RemoveAll(which);
    }
}
