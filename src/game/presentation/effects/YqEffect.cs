/*
 * Init takes the bone, the offsets and the modes from a skill's data and puts the effect in place;
 * Tick then follows the bone as far as the modes say. Before Init the modes are No, and Tick
 * leaves the effect where it is.
 */
using System.Numerics;

namespace Game;

/// <summary>
/// Yes follows in each Tick, Init places just once, and No not at all.
/// </summary>
public enum eUpdateType { No, Yes, Init }

// Keeps a skill's effect on a bone of its owner without hanging it there.
public sealed class YqEffect : Component
{
    const float Above = 5, Reach = 10;

    public GameCharacter? owner;
    SceneObject? targetNode;
    eUpdateType updatePos, updateRot;
    Vector3 offsetPos, offsetRot;
    bool bGroundPos;

    public void Init(GameCharacter? ownerCharacter, ovSkillInfo.SkillEffect? info)
    {
        if (ownerCharacter == null || info == null) return;
        owner = ownerCharacter;
        (updatePos, updateRot, bGroundPos) = (info.YqEffectUpdatePos, info.YqEffectUpdateRot, info.YqEffectGroundPos);
        (offsetPos, offsetRot) = (info.OffsetPosition, info.OffsetAngles);
        var bone = info.AttachBoneName == "" ? null : ownerCharacter.GetBoneTransform(info.AttachBoneName);
        // An empty name or a bone that is not found means the owner's own object.
        targetNode = bone != null ? bone : ownerCharacter.Object;
        if (updateRot != eUpdateType.No) Turn();
        if (updatePos != eUpdateType.No) Move();
    }

    protected override void Tick()
    {
        if (updateRot == eUpdateType.Yes) Turn();
        if (updatePos == eUpdateType.Yes) Move();
        // Comes after Move, which sets the height anew; ground is found from 5 above the effect to
        // 5 below it.
        var sky = Object.Position + Vector3.UnitY * Above;
        if (bGroundPos && Physics.Ray(sky, -Vector3.UnitY, out var hit, Reach, 1 << GameRayCheckLayer.GroundLayer))
            Object.Position = Object.Position with { Y = hit.Point.Y };
    }

    void Turn() => Object.Rotation = (targetNode != null ? targetNode : Object).Rotation * Rotations.FromEuler(offsetRot);

    void Move() => Object.Position =
        targetNode != null ? targetNode.Position + Vector3.Transform(offsetPos, targetNode.Rotation) : Object.Position + offsetPos;
}
