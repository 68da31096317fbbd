/*
 * Makes the sounds for each animator state listed in _layers and files them under the hash of the
 * state's full name. Created switches the component off, and Generate switches it on once the
 * table is filled. Nothing here starts a sound; the table and _currentHashes are public for
 * whoever follows the animator.
 */
namespace Game;

// Keeps sounds ready for the states of an animator.
public sealed class AnimationSound : SoundPresenter
{
    [Stored]
    public sealed class Layer
    {
        [Stored]
        public sealed class State
        {
            public string Name = "";
            public bool Loop;
            public RollOff RolloffMode;
            public float MinDistance = 1, MaxDistance = 500;
            public List<SceneObject> Prefabs = [];
        }

        public string Name = "";
        public List<State> States = [];
    }

    public sealed class LayerState(string layer, string state)
    {
        /// <summary>
        /// Joins the names as the animator's hash expects them: layer "Base" and state "Run" give
        /// "Base.Run".
        /// </summary>
        public string Name { get; } = $"{layer}.{state}";
        public List<Sound> Sounds { get; } = [];

        public void AddSound(Sound sound) => Sounds.Add(sound);
    }

    [Stored] public eSoundCategory _category = eSoundCategory.SND_None;
    [Stored] public List<Layer> _layers = [];
    public readonly Dictionary<int, LayerState> _nameHashes = [];       // by the animator's hash of "Layer.State"
    public int[] _currentHashes = [];                                   // by layer

    protected override void Created()
    {
        base.Created();
        Enabled = false;
    }

    public override void Generate()
    {
        var animator = Object.Get<Animator>();
        // One slot for each animator layer, or none without an animator. The sounds are made in
        // both cases.
        _currentHashes = new int[animator != null ? animator.LayerCount : 0];
        Array.Fill(_currentHashes, int.MinValue);
        _nameHashes.Clear();
        foreach (var layer in _layers)
            foreach (var state in layer.States)
            {
                var made = Generate(layer, state);
                // Add throws on a key it already has, so a layer must not list the same state name
                // twice. Clearing the table first is what lets Generate run again.
                _nameHashes.Add(Animator.Hash(made.Name), made);
            }
        Enabled = true;
    }

    LayerState Generate(Layer layer, Layer.State state)
    {
        var made = new LayerState(layer.Name, state.Name);
        foreach (var prefab in state.Prefabs)
        {
            var sound = Make(_category, Template(_category, prefab.Name));
            // The first prefab that yields no sound ends the list for this state; the sounds made
            // before it are kept, and the state is filed even if it has none.
            if (sound == null) break;
            (sound.Loop, sound.RollOff, sound.MinDistance, sound.MaxDistance) =
                (state.Loop, state.RolloffMode, state.MinDistance, state.MaxDistance);
            made.AddSound(sound);
        }
        return made;
    }
}
