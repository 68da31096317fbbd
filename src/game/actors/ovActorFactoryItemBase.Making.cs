/*
 * Gives the actor factories their two shared steps: putting a copy of the template into the scene
 * with its ids, and giving a character a controller. A subclass calls Place from its Create, fits
 * the actor out, and then calls SetupAICharacter, which needs the skills to be there already.
 */
using System.Numerics;

namespace Game;

public abstract partial class ovActorFactoryItemBase : IActorSpawnInterface
{
    public abstract GameActor? Create(int actorID, int ownerID, uint netID, int Level, int starPoint, Vector3 position,
        Quaternion rotation);

    /// <summary>
    /// Null unless a subclass has an inventory to offer.
    /// </summary>
    public virtual ActorInventoryInfo[]? GetDefaultInventory() => null;

    // A copy of the template with its ids; none, and nothing left behind, when the template holds no such actor.
    protected T? Place<T>(int actorID, int ownerID, uint netID, int Level, Vector3 position, Quaternion rotation) where T : GameActor
    {
        if (objPrefab == null) return null;
        var copy = Scene.Create(objPrefab, position, rotation);
        var actor = copy.Get<T>();
        if (actor == null)
        {
            copy.Destroy();
            return null;
        }
        actor.uNetId = netID;
        actor.iActorID = actorID;
        actor.iOwnerActorID = ownerID;
        actor.iLevel = Level;
        actor.iFactoryIndex = iFactoryIndex;
        return actor;
    }

    // Lets the computer drive a character.
    public static void SetupAICharacter(GameCharacter? character, SceneObject? controllerTemplate)
    {
        if (character == null || controllerTemplate == null) return;
        var place = character.Object;
        var controller = Scene.Create(controllerTemplate, place.Position, place.Rotation).Get<AIController>();
        if (controller == null) return;
        // Possession comes before AISkillStart, which reads the possessed body.
        controller.Possess(character);
        controller.Object.SetParent(place);
        // Set after the parent, so that zero means the character's own place and the controller
        // travels with it.
        controller.Object.LocalPosition = Vector3.Zero;
        controller.AISkillStart();
    }
}
