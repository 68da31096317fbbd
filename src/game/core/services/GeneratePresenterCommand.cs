namespace Game;

// Asks for the presenter of that name, on a scene object of the same name.
public class GeneratePresenterCommand(string name) : Command
{
    protected readonly string mName = name;

    // Takes the one that the level brought, else makes one. None when there is no such type.
    public T? GeneratePresenter<T>() where T : Component
    {
        if (Scene.Find(mName) is var home && home != null) return Binder.ConstructorMonoBehaviour<T>(home);
        return Binder.GetComponentTypeByName(mName) == null ? null : Binder.AddComponent<T>(mName, new SceneObject(mName));
    }
}
