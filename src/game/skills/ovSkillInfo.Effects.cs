/*
 * Spawns and places a skill's effects, and hands its sounds to the owner's sound player.
 * SkillSpawnEffect is reached from EnterSkill for the effects that start by themselves and from
 * OnAnimEvent for those whose tag matches. It creates the effect where the owner stands, lets
 * Place move or attach it, and notes it in spawnedEffects, which DestroyEffects empties when the
 * skill is left or its item destroyed. Sounds are registered once by HandOverSounds under
 * iFactoryIndex and later played by that same index.
 */
using System.Numerics;

namespace Game;

// What is seen and heard of a skill.
public partial class ovSkillInfo
{
    /// <summary>
    /// OffsetSpace, the offsets and the bone name are read differently by each location type, or
    /// not at all; see the method that Place calls for it.
    /// </summary>
    [Stored]
    public sealed class SkillEffect
    {
        public enum EffectLocationType
        {
            OffsetFromCharacter, BoneAttach, BoneLocation, Ground, BoneAttachNoRotate, AttachCharCenterGround, YqEffect
        }

        public string EventTag = "";
        public bool autoStartEnter;
        public SceneObject? EffectPrefab;
        public EffectLocationType locationType = EffectLocationType.BoneAttach;
        public string AttachBoneName = "";
        public Space OffsetSpace;
        public Vector3 OffsetPosition;
        public Quaternion OffsetRotation = Quaternion.Identity;
        public Vector3 scale;                               // counts when all three are above 0
        public eUpdateType YqEffectUpdatePos, YqEffectUpdateRot;
        public bool YqEffectGroundPos;

        // All but OffsetFromCharacter read the first three numbers of the rotation as angles in degrees.
        public Vector3 OffsetAngles => new(OffsetRotation.X, OffsetRotation.Y, OffsetRotation.Z);
    }

    /// <summary>
    /// Applied when the skill is entered and turned round when it is left: Hide true hides the
    /// weapon for the length of the use, Hide false shows it for that long.
    /// </summary>
    [Stored]
    public sealed class WeaponHideInfo
    {
        public EWeaponSlot slot;
        public bool Hide;
    }

    /// <summary>
    /// Applied when the event comes in. ExitSkill does not undo it unless weaponHide names the same
    /// slot.
    /// </summary>
    [Stored]
    public sealed class WeaponHideEvent
    {
        public string eventName = "";
        public EWeaponSlot slot;
        public bool Hide;
    }

    public SkillEffect[] EffectInfos = [];
    public SceneObject? WarningEffectPrefab;
    public SkillSoundList[] skillSoundList = [];
    public WeaponHideInfo[] weaponHide = [];
    public WeaponHideEvent[] weaponHideEvents = [];
    public readonly List<SceneObject> spawnedEffects = [];  // they end with the use

    /// <summary>
    /// Gives null when there is no entry or no prefab. The effect starts out at the owner's
    /// position and rotation, and it stays there when its location type finds no bone to go to.
    /// </summary>
    public SceneObject? SkillSpawnEffect(SkillEffect? entry)
    {
        if (entry == null || entry.EffectPrefab == null) return null;
        var effect = Scene.Create(entry.EffectPrefab, ownerCharacter.position, ownerCharacter.rotation);
        Place(effect, entry);
        // Multiplied axis by axis: a Scale of (2, 2, 2) with an entry of (1, 0.5, 1) gives (2, 1,
        // 2). A 0 or a negative number on one axis leaves the whole size as it is. Scale is read
        // after Place, when the effect may already have a parent.
        if (entry.scale is { X: > 0, Y: > 0, Z: > 0 }) effect.LocalScale = effect.Scale * entry.scale;
        spawnedEffects.Add(effect);
        return effect;
    }

    void Place(SceneObject effect, SkillEffect entry)
    {
        switch (entry.locationType)
        {
            case SkillEffect.EffectLocationType.OffsetFromCharacter: PlaceBesideOwner(effect, entry); break;
            case SkillEffect.EffectLocationType.BoneAttach: Attach(effect, entry); break;
            case SkillEffect.EffectLocationType.BoneLocation: PlaceAtBone(effect, entry); break;
            case SkillEffect.EffectLocationType.Ground: PlaceOnGround(effect, entry); break;
            case SkillEffect.EffectLocationType.BoneAttachNoRotate: AttachUnturned(effect, entry); break;
            case SkillEffect.EffectLocationType.AttachCharCenterGround:
                // The component gets the owner to work with; the entry's offsets are not passed
                // on.
                effect.GetOrAdd<EffectAttachCharCenter>().ownerActor = ownerCharacter;
                break;
            case SkillEffect.EffectLocationType.YqEffect: effect.GetOrAdd<YqEffect>().Init(ownerCharacter, entry); break;
            // A value outside the enum puts the effect at the world's origin.
            default: effect.Place(Vector3.Zero, Quaternion.Identity); break;
        }
    }

    void PlaceBesideOwner(SceneObject effect, SkillEffect entry)
    {
        // With Space.Self an offset of (0, 0, 1) lies one unit ahead of the owner however he is
        // turned; otherwise it lies one unit along the world's Z axis.
        var frame = entry.OffsetSpace == Space.Self ? ownerCharacter.rotation : Quaternion.Identity;
        effect.Place(ownerCharacter.position + Vector3.Transform(entry.OffsetPosition, frame), entry.OffsetRotation * frame);
    }

    void Attach(SceneObject effect, SkillEffect entry)
    {
        if (entry.AttachBoneName == "") return;
        ownerCharacter.AttachObjectAt(effect, entry.AttachBoneName);
        // Offset and angles are local to the parent, so they are set when AttachObjectAt has given
        // the effect one, and left unused otherwise.
        if (effect.Parent != null) (effect.LocalPosition, effect.LocalEuler) = (entry.OffsetPosition, entry.OffsetAngles);
    }

    /// <summary>
    /// Takes over the bone's position and rotation as they are at this moment, without attaching
    /// the effect and without using the entry's offsets.
    /// </summary>
    void PlaceAtBone(SceneObject effect, SkillEffect entry)
    {
        var bone = entry.AttachBoneName == "" ? null : ownerCharacter.GetBoneTransform(entry.AttachBoneName);
        if (bone != null) effect.Place(bone.Position, bone.Rotation);
    }

    void PlaceOnGround(SceneObject effect, SkillEffect entry)
    {
        // The offset is turned by the entry's own angles and not by the owner's rotation. The
        // owner's rotation comes in through effect.Rotation, which the effect has had since it was
        // created.
        var turn = Rotations.FromEuler(entry.OffsetAngles);
        var ground = ownerCharacter.GroundLocation(entry.AttachBoneName);
        effect.Place(ground + Vector3.Transform(entry.OffsetPosition, turn), effect.Rotation * turn);
    }

    void AttachUnturned(SceneObject effect, SkillEffect entry)
    {
        if (entry.AttachBoneName == "") return;
        ownerCharacter.AttachObjectAt(effect, entry.AttachBoneName);
        // A world offset is added to the position as it is; the other kind is first turned with
        // the owner, so that ahead means ahead of him.
        if (entry.OffsetSpace == Space.World) effect.Position += entry.OffsetPosition;
        else effect.LocalPosition += Vector3.Transform(entry.OffsetPosition, ownerCharacter.rotation);
        // Takes the parent's rotation back out, so that the effect does not lean with the bone it
        // hangs on.
        if (effect.Parent != null) effect.LocalRotation *= Quaternion.Inverse(effect.Parent.Rotation);
    }

    void DestroyEffects()
    {
        foreach (var effect in spawnedEffects) effect.Destroy();
        // Clearing the list lets ExitSkill and DestroyItem both call this without destroying an
        // effect twice.
        spawnedEffects.Clear();
    }

    void HandOverSounds()
    {
        if (ownerCharacter.ovSkillSound == null) return;
        // Stamped before the list is handed over, because playback asks for sounds by this index.
        foreach (var entry in skillSoundList) entry.skillFactoryIndex = iFactoryIndex;
        ownerCharacter.ovSkillSound.AddSkillSoundList(skillSoundList);
    }

    protected void PlayStartSounds()
    {
        if (ownerCharacter.ovSkillSound != null) ownerCharacter.ovSkillSound.AutoStartPlaySkillSound(iFactoryIndex, ownerCharacter.Object);
    }

    public virtual void OnSkillSoundEvent(string eventName)
    {
        var sounds = ownerCharacter.ovSkillSound;
        if (sounds != null) sounds.PlaySkillSound(eventName, iFactoryIndex, ownerCharacter.Object, ownerCharacter.eSex);
    }
}
