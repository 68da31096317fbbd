using System.Numerics;
using Category = Game.ResourceManager.ResourceCategory;

namespace Game;

// What a hit looks like on the character, and its end. An effect that its template does not name is not shown.
public partial class GameCharacter
{
    const int HitEffectsAtFirst = 8, HitEffectsMore = 4;
    const float TunedFrame = 1 / 60f;           // the flash fades by its redo value times this, a second

    public struct s_HitEffectShaderInfo
    {
        public bool enable;
        public float RimPower;                  // the material's own, as is the colour
        public Color color;
        public float value;
        public Material mat;
    }

    [Stored] public string hitEffectBundleName = "", hitEffectPrefabName = "";
    [Stored] public string ownHitEffectPrefabName = "";     // of the same bundle: on the player himself, whom the camera stands behind
    [Stored] public string destroyBundleName = "", destroyPrefabName = "";
    [Stored] public string targetWaypointBundleName = "", targetWaypointPrefabName = "";
    [Stored] public float hitShaderWhiteValue = 1;      // the rim's power when it flashes: the lower, the broader
    [Stored] public float hitShaderRedoValue = 1000;
    public s_HitEffectShaderInfo[] sHitEffectShaderInfo = [];
    string? _despawnKey, _ownDespawnKey;

    public SceneObject? HitEffectPrefab { get; private set; }
    public SceneObject? DestroyEffectPrefab { get; private set; }       // its own copy, hidden until its end
    public SceneObject? targetWaypointPrefab { get; private set; }      // likewise; marks where it runs to

    public string[] EffectBundles => [hitEffectBundleName, destroyBundleName, targetWaypointBundleName];

    Steps LoadEffects()
    {
        var resources = Core.Presenter.Get<ResourceManager>();
        if (resources == null) yield break;
        if (resources.UseAssetBundle)
            foreach (string bundle in EffectBundles) yield return Wait.For(resources.LoadAssetBundle(bundle));

        HitEffectPrefab = Template(hitEffectBundleName, hitEffectPrefabName, Category.Effects);
        _despawnKey = Pool(HitEffectPrefab);
        _ownDespawnKey = Pool(Template(hitEffectBundleName, ownHitEffectPrefabName, Category.Effects)) ?? _despawnKey;
        DestroyEffectPrefab = HiddenCopy(Template(destroyBundleName, destroyPrefabName, Category.Effects));
        targetWaypointPrefab = HiddenCopy(Template(targetWaypointBundleName, targetWaypointPrefabName, Category.UI));

        SceneObject? Template(string bundle, string name, Category category) =>
            name == "" ? null : resources.Get<SceneObject>(bundle, name, category);

        string? Pool(SceneObject? template)
        {
            if (template != null) resources.RegistGameObjectPool(template.Name, template, null, HitEffectsAtFirst, HitEffectsMore);
            return template == null ? null : template.Name;
        }
    }

    // The template is shared, so it is hidden only while it is copied.
    static SceneObject? HiddenCopy(SceneObject? template)
    {
        if (template == null) return null;
        bool shown = template.Active;
        template.Active = false;
        var copy = Scene.Create(template);
        template.Active = shown;
        return copy;
    }

    public override void DestroyEffect()
    {
        if (DestroyEffectPrefab == null) return;
        DestroyEffectPrefab.Place(position, rotation);
        DestroyEffectPrefab.Active = true;
    }

    public override void HitEffect(DamageInstance? dmgInstance, bool bCritical, bool bDamageTxt, bool bWeakPoint)
    {
        if (dmgInstance == null) return;
        base.HitEffect(dmgInstance, bCritical, bDamageTxt, bWeakPoint);
        var surface = dmgInstance.hitBox == null ? null : dmgInstance.hitBox.material;
        if (!bWeakPoint || surface == null && HitEffectPrefab != null) SpawnHitEffect(dmgInstance.vHitPosition, dmgInstance.vHitNormal);
        else if (Impacts is var impacts && impacts != null) impacts.SpawnEffect(surface, dmgInstance.vHitPosition, dmgInstance.vHitNormal);
        HitEffectShader(bWeakPoint);
        if (Object.InChildren<ShellFlash>() is var shell && shell != null) shell.Strike(dmgInstance.vHitPosition, dmgInstance.vHitNormal);
    }

    // The manager takes it back, also when the character is gone by then.
    void SpawnHitEffect(Vector3 place, Vector3 normal)
    {
        var resources = Core.Presenter.Get<ResourceManager>();
        string? pool = IsMyPlayerActor() ? _ownDespawnKey : _despawnKey;
        if (pool == null || resources == null) return;
        var effect = resources.Spawn(pool, place, normal.LengthSquared() > .1f ? Rotations.Look(normal) : Quaternion.Identity);
        if (effect != null) resources.Run(GiveBack(resources, pool, effect));
    }

    static Steps GiveBack(ResourceManager resources, string pool, SceneObject effect)
    {
        var particles = effect.InChildren<Particles>(hidden: true);
        yield return Wait.Seconds(particles == null ? 0 : particles.Duration);
        if (effect != null) resources.Despawn(pool, effect);
    }

    public void InitialHitEffectShader()
    {
        if (skinRenderer.Length == 0 && Object.Get<Puppet>() is var body && body != null) skinRenderer = [body];
        sHitEffectShaderInfo = Array.ConvertAll(skinRenderer, RimOf);
    }

    s_HitEffectShaderInfo RimOf(Renderer? renderer)
    {
        var material = renderer == null ? null : renderer.Material;
        if (material == null || material.Shader != Shader.Character) return default;
        return new()
        {
            enable = true, mat = material, value = hitShaderWhiteValue,
            RimPower = material.GetFloat("_RimPower"), color = material.GetColor("_RimColor"),
        };
    }

    // A boss flashes only where it is weak.
    public void HitEffectShader(bool bWeakPoint)
    {
        if (sHitEffectShaderInfo is not [{ enable: true }, ..] || !Object.ActiveInTree) return;
        if (compareObjectTag(GameTags.Boss) && !bWeakPoint) return;
        foreach (ref var rim in sHitEffectShaderInfo.AsSpan()) rim.value = hitShaderWhiteValue;
        Stop(nameof(Flash));
        Run(Flash());
    }

    // Seen for a frame at least, and equally long at every frame rate.
    Steps Flash()
    {
        for (float step = 0; FadeRims(step); step = Clock.Delta * TunedFrame * hitShaderRedoValue) yield return Wait.Frame;
        foreach (var rim in sHitEffectShaderInfo) ShowRim(rim, rim.RimPower, rim.color);
    }

    // False once a rim is back at its own power.
    bool FadeRims(float step)
    {
        foreach (ref var rim in sHitEffectShaderInfo.AsSpan())
        {
            rim.value += step;
            if (rim.enable && rim.value >= rim.RimPower) return false;
            ShowRim(rim, rim.value, Color.White);
        }
        return true;
    }

    static void ShowRim(in s_HitEffectShaderInfo rim, float power, Color color)
    {
        if (!rim.enable) return;
        rim.mat.SetFloat("_RimPower", power);
        rim.mat.SetColor("_RimColor", color);
    }
}
