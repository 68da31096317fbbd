/*
 * Setup builds pools, sounds and marks from two templates and has to run first: until then, hits
 * are neither seen nor heard. Surfaces are told apart by name, which is the key of the effect
 * pools, of impacts and of the material sounds. SpawnEffect takes an effect from its pool and
 * notes in showing when it will be over; Tick gives it back then. The sounds are made once, and
 * PlayOneOf moves a drawn one to the hit and plays it.
 */
using System.Numerics;

namespace Game;

// Shows and sounds the hits of a match, by what was hit. Everything is made while the level loads.
public sealed class GameEffect : Presenter
{
    const string UsualMaterial = "Metal", Masonry = "Concrete";
    const int WholeVolume = 100;        // no setting of the player's rules the hits

    readonly record struct Showing(string Pool, SceneObject Effect, float Until);

    readonly Dictionary<string, SoundVariants> _materialSounds = [];
    readonly Dictionary<EActorImpact, SoundVariants> _actorHitSounds = [];
    readonly HashSet<string> _highvolumeLevelObjects = [];
    readonly Dictionary<string, HitEffect.sHitEffectInfo> impacts = [];
    readonly List<Showing> showing = [];
    ShotMarks? marks;
    ResourceManager? _rm;
    SoundManager? _sm;

    public void Setup(SceneObject? hitEffect, SceneObject? hitSound)
    {
        _rm = Resources;
        _sm = Core.Presenter.Get<SoundManager>();
        if (hitEffect != null && Scene.Create(hitEffect, Object).Get<HitEffect>() is var effects && effects != null)
        {
            marks = effects.Object.Add<ShotMarks>();
            foreach (var entry in effects.materialEffects)
            {
                _rm.RegistGameObjectPool(NameOf(entry.physicMaterial), entry.materialEffect, null, 8, 1);
                impacts[NameOf(entry.physicMaterial)] = entry;
            }
        }
        if (hitSound != null && Scene.Create(hitSound, Object).Get<HitSound>() is var sounds && sounds != null) SetupSounds(sounds);
    }

    void SetupSounds(HitSound set)
    {
        // Where a surface or a type comes twice, the first entry counts here; in impacts it is the
        // last.
        foreach (var entry in set.materialSounds) _materialSounds.TryAdd(NameOf(entry.physicMaterial), Make(entry.materialSound));
        foreach (var entry in set.hitSounds) _actorHitSounds.TryAdd(entry.type, Make(entry.hitSound));
        _highvolumeLevelObjects.UnionWith(set.highVolumeLevelObj);

        SoundVariants Make(List<Sound> templates)
        {
            var made = new SoundVariants();
            foreach (var template in templates) made.Add(Scene.Create(template, set.Object));
            return made;
        }
    }

    /// <summary>
    /// No surface at all counts as metal. One whose name has no sounds stays silent.
    /// </summary>
    static string NameOf(Surface? material) => material != null ? material.Name : UsualMaterial;

    public bool IsHighVolumeLevelObejct(string name) => _highvolumeLevelObjects.Contains(name);

    // A building is one collider of plaster, wood, cloth and iron: what a shot raises there goes by the paint that it strikes.
    public Surface? SurfaceOf(Surface? whole, Grain? struck)
    {
        // Only masonry is looked at more closely; any other surface is taken as it is.
        if (struck == null || whole == null || whole.Name != Masonry) return whole;
        string name = struck switch
        {
            Grain.Wood or Grain.Timber => "Wood",
            Grain.Cloth or Grain.Leaves => "Rubber",
            Grain.Scratches or Grain.Rust or Grain.Plates => "Metal",
            _ => Masonry,
        };
        // A name without an entry falls back to the whole: rust on concrete becomes the surface of
        // the Metal entry, or stays concrete if there is none.
        return impacts.TryGetValue(name, out var impact) ? impact.physicMaterial : whole;
    }

    // Dust and chips have the colour of what was struck, and so has the mark on that model.
    public void SpawnEffect(Surface? material, Vector3 pos, Vector3 normal, Model? struck = null, Vector3? color = null)
    {
        const float Painted = .8f;      // how much of its paint the rim of a mark has
        string pool = NameOf(material);
        var effect = _rm != null ? _rm.Spawn(pool, pos, Rotations.Look(normal)) : null;
        if (effect == null) return;
        var particles = effect.Get<Particles>();
        Vector3? dust = color is { } paint ? Particles.DustOf(paint) : null;
        // Set on each spawn, with null too, since a pooled effect could still have the colour of
        // an earlier hit.
        if (particles != null) particles.Dye = dust;
        // The colour is one part bare stuff to four of dust, or of mid grey when no colour is
        // given: bare .2 and dust .7 make .6.
        if (marks != null && struck != null && impacts.TryGetValue(pool, out var impact) && impact.mark > 0)
            marks.Add(struck, pos, normal, impact.mark, impact.hole, Vector3.Lerp(new(impact.bare.R, impact.bare.G, impact.bare.B), dust ?? Vector3.One * .5f, Painted));
        // Without particles it is over at once, and the next Tick takes it back.
        showing.Add(new(pool, effect, Clock.Now + (particles != null ? particles.Duration : 0)));
    }

    // Where a claw has struck.
    public void Gouge(Model struck, Vector3 pos, Vector3 normal)
    {
        const float Radius = .5f;
        if (marks != null) marks.Add(struck, pos, normal, Radius, CardShape.Claws, new(.82f, .8f, .76f));
    }

    // Where a beam has struck.
    public void Singe(Model struck, Vector3 pos, Vector3 normal)
    {
        const float Radius = .42f;
        if (marks != null) marks.Add(struck, pos, normal, Radius, CardShape.Scorch, new(.4f, .34f, .3f));
    }

    protected override void Tick()
    {
        // Backwards, so that removing an entry shifts only those already looked at.
        for (int i = showing.Count - 1; i >= 0 && _rm != null; i--)
        {
            if (Clock.Now < showing[i].Until) continue;
            _rm.Despawn(showing[i].Pool, showing[i].Effect);
            showing.RemoveAt(i);
        }
    }

    public void SpawnSound(Surface? material, Vector3 position, bool isHighVolume) =>
        PlayOneOf(_materialSounds.GetValueOrDefault(NameOf(material)), position, isHighVolume ? .5f : .25f);

    // Only metal has two volumes; the others keep their own.
    public void SpawnSound(EActorImpact type, Vector3 position, bool Isboss) =>
        PlayOneOf(_actorHitSounds.GetValueOrDefault(type), position, type != EActorImpact.Metal ? null : Isboss ? 1 : .5f);

    void PlayOneOf(SoundVariants? sounds, Vector3 position, float? volume)
    {
        // A surface or type without an entry arrives here as null, and is passed over like an
        // empty set.
        if (_sm == null || _sm._EffectMute || _sm._CutSceneMute || sounds is not { Count: > 0 }) return;
        var sound = sounds.Draw(_sm, WholeVolume);
        if (sound == null) return;
        sound.Object.Position = position;
        // Comes after the draw, so that a given volume replaces the sound's own; null keeps it.
        sound.Volume = volume ?? sound.Volume;
        sound.Play();
    }
}
