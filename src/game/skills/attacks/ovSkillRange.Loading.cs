/*
 * Prepares each fire event for its fire type and clears up at the end. InitSkill finds the bones,
 * then loads what the type needs: a tracer pool and flash, a projectile record and pool, a hidden
 * beam or ring, or the template of a slash. The results are kept on the FireEvent, where the
 * firing code reads them. DestroyItem removes the scene objects that were made here.
 */
using System.Linq;
using static Game.ResourceManager;

namespace Game;

// Bones, pools, flashes and beams are found and made once, not for each shot.
public sealed partial class ovSkillRange
{
    const int TracersAtFirst = 8, TracersMore = 4;

    /// <summary>
    /// An index of -1 means no projectile and is left out; an index shared by two events appears
    /// twice.
    /// </summary>
    public int[] GetProjectileIndex() => [.. fireEvents.Select(fire => fire.ProjectileIndex).Where(index => index != -1)];

    public override void CollectBundleInfos(HashSet<string> bundles)
    {
        base.CollectBundleInfos(bundles);
        foreach (var fire in fireEvents)
            bundles.UnionWith(new[] { fire.bulletBundleName, fire.muzzleBundleName, fire.skillBundleName }.Where(name => name != ""));
    }

    public override void InitSkill(GameCharacter owner)
    {
        base.InitSkill(owner);
        // Has to come before the loop, because LoadTracerAndFlash hangs the flash on bulletStartTr
        // and makes none without it.
        ReFindBulletStart(owner);
        foreach (var fire in fireEvents)
        {
            // One entry for each name in the same order, so the tubes take their turns as listed.
            fire.bulletStartTrArray = Array.ConvertAll(fire.bulletStartArray, owner.GetBoneTransform);
            switch (fire.fireType)
            {
                case Weapon.EFireType.InstantHit: LoadTracerAndFlash(fire); break;
                case Weapon.EFireType.Projectile: LoadProjectile(fire); break;
                case Weapon.EFireType.Radiation or Weapon.EFireType.Circle: LoadBeamOrRing(fire); break;
                case Weapon.EFireType.Slash: fire.bulletPrefab = EffectTemplate(fire.bulletBundleName, fire.bulletPrefabName); break;
            }
        }
        projectileComp.Clear();
    }

    public override void ReFindBulletStart(GameCharacter owner)
    {
        foreach (var fire in fireEvents)
            if (fire.bulletStart != "") fire.bulletStartTr = owner.GetBoneTransform(fire.bulletStart);
    }

    static SceneObject? EffectTemplate(string bundle, string name) =>
        ovActorFactoryItemBase.FindTemplate(bundle, name, ResourceCategory.Effects);

    static void LoadTracerAndFlash(FireEvent fire)
    {
        var tracer = fire.bulletPrefab = EffectTemplate(fire.bulletBundleName, fire.bulletPrefabName);
        if (tracer != null) Resources.RegistGameObjectPool(tracer.Name, tracer, null, TracersAtFirst, TracersMore);
        var (flash, bone) = (EffectTemplate(fire.muzzleBundleName, fire.muzzlePrefabName), fire.bulletStartTr);
        // Made as a child of the bone, so it moves along with it; a shot then only restarts its
        // particles.
        if (flash != null && bone != null) fire.muzzlePrefab = Scene.Create(flash, bone.Position, bone.Rotation, bone);
    }

    static void LoadProjectile(FireEvent fire)
    {
        var record = fire.projInfo = GameFactory.Find<ovProjectileInfo>(fire.ProjectileIndex);
        if (record == null) return;
        record.OnLoad();
        // The event keeps its own status, which Launch later gives to every projectile of this
        // stream.
        fire.BaseStatus.CopyFrom(record.BaseStatus);
        // Sized by one shot: with a BulletCountPerShot of 6 the pool is registered with 6, and 1
        // as the second number.
        Resources.RegistGameObjectPool(record.objPrefabName, record.objPrefab, null, fire.BulletCountPerShot, 1);
    }

    void LoadBeamOrRing(FireEvent fire)
    {
        // Without a bundle name the event simply has no beam or ring. Only a named bundle whose
        // template cannot be found sets SkillMaxUsingCount to 0.
        if (fire.skillBundleName == "") return;
        var template = ovActorFactoryItemBase.FindTemplate(fire.skillBundleName, fire.skillPrefabName, ResourceCategory.Skills);
        if (template != null) fire.skillPrefab = HiddenCopy(template);
        else SkillMaxUsingCount = 0;
    }

    public override void DestroyItem()
    {
        foreach (var fire in fireEvents)
        {
            // These two are the skill's own copies. bulletPrefab is a template and is therefore
            // left alone.
            fire.skillPrefab.Destroy();
            fire.muzzlePrefab.Destroy();
        }
        warnEffectGO.Destroy();
        base.DestroyItem();
    }
}
