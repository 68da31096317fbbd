namespace Game;

// Drives a character of the computer's.
public partial class AIController : Component
{
    public GameCharacter? controlledCharacter { get; private set; }

    public virtual void Possess(GameCharacter character) => controlledCharacter = character;

    public virtual void AISkillStart() { }
}
