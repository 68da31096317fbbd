using System.Numerics;

namespace Game;

public sealed partial class ovSkillRange
{
    public enum EFireAction { Start, End }

    // One stream of fire: what, from which bone, how often and how long.
    [Stored]
    public sealed class FireEvent
    {
        public string eventName = "";                       // of the animation; sets it off
        public bool bAutoStartEnter;
        public EFireAction fireAction;
        public string targetFireEventName = "";             // the events that an End stops

        public Weapon.EFireType fireType;
        public EShotMode shotMode;
        public ProjectileHitGroupType projectileHGT;
        public RadiationHitGroupType radiationHGT;
        public string bulletStart = "";
        public string[] bulletStartArray = [];              // projectiles leave these in turn instead
        public Vector3 bulletOffset;
        public float BulletSpeed = 30;                      // also of a beam's sweep and a ring's growth
        [Refer(typeof(ovProjectileInfo))] public int ProjectileIndex;
        public int BulletCountPerShot = 1;
        public DamageInfoStruct damageInfo = new();
        public bool safeZoneCheck;
        public float duration = 2.5f;                       // 0 or less: until it is turned off
        public float fireInterval = .2f;
        public float fireSpreadAngle = 5;                   // degrees; of a beam or a slash its radius in metres
        public float spreadDistance = 3;                    // of the line patterns; of a ring its greatest scale

        [Refer(typeof(Bundle))] public string bulletBundleName = "", muzzleBundleName = "", skillBundleName = "";
        public string bulletPrefabName = "", muzzlePrefabName = "", skillPrefabName = "";

        [RunTime] public bool bEnterFire;
        [RunTime] public float fRemainFireTime, fRemainFireInterval;
        [RunTime] public SceneObject? bulletStartTr;
        [RunTime] public SceneObject?[] bulletStartTrArray = [];
        [RunTime] public int bulletStartIndex;
        [RunTime] public ovProjectileInfo? projInfo;
        [RunTime] public Radiation? radiation;
        public readonly Status BaseStatus = new();

        public SceneObject? bulletPrefab { get; set; }      // template of the tracer or the slash
        public SceneObject? muzzlePrefab { get; set; }      // the flash on its bone
        public SceneObject? skillPrefab { get; set; }       // its own beam or ring

        public void Off() => (bEnterFire, bulletStartIndex) = (false, 0);

        public SceneObject? CurrentBulletStartTransform() =>
            bulletStartTrArray.Length > 0 ? bulletStartTrArray[bulletStartIndex] : bulletStartTr;

        // Zero without a bone. Moves on to the next.
        public Vector3 GetBulletStart()
        {
            var bone = CurrentBulletStartTransform();
            if (bulletStartTrArray.Length > 0) bulletStartIndex = (bulletStartIndex + 1) % bulletStartTrArray.Length;
            return bone != null ? bone.Position + Vector3.Transform(bulletOffset, bone.Rotation) : Vector3.Zero;
        }
    }
}
