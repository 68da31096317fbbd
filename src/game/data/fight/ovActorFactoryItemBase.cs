/*
 * Finds the template object that a record's actors are copied from, by bundle name, object name
 * and a category that the derived class supplies. OnLoad does the search and keeps the result in
 * objPrefab, while CollectBundleInfos only reports the bundle's name and loads nothing. A record
 * lacking either name has no bundle to report and no template.
 */
namespace Game;

// A record whose actors are copies of one template.
[Stored]
public abstract partial class ovActorFactoryItemBase : ovFactoryItemBase
{
    [RunTime] public SceneObject? objPrefab;                // none until OnLoad finds it
    public string objPrefabName = "";
    [Refer(typeof(SceneObject))] public string objDirName = "";         // its bundle

    protected abstract ResourceManager.ResourceCategory Category { get; }

    public virtual void CollectBundleInfos(HashSet<string> bundles)
    {
        if (objPrefabName != "" && objDirName != "") bundles.Add(objDirName);
    }

    public override void OnLoad()
    {
        // A template that is already set is kept, so a second call searches again only if the
        // first found none.
        if (objPrefab == null) objPrefab = FindTemplate(objDirName, objPrefabName, Category);
    }

    /// <summary>
    /// Gives null when a name is empty or no resource manager can be had, so callers must expect a
    /// record without a template.
    /// </summary>
    internal static SceneObject? FindTemplate(string bundle, string name, ResourceManager.ResourceCategory category) =>
        bundle == "" || name == "" ? null : Core.Presenter.Get<ResourceManager>() is var resources && resources != null
            ? resources.Get<SceneObject>(bundle, name, category) : null;
}
