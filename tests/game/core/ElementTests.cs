/*
 * Checks the containers that hold the game's services: singletons by type, transients by name,
 * presenters as components on scene objects, and the element that joins singletons and presenters.
 * The small services below write each call they get into one shared list, and the tests compare
 * that list to see who began, ran and ended, and in what order.
 */
namespace Game.Tests;

public class ElementTests
{
    /// <summary>
    /// Static, because services that the containers create themselves must reach it too. The
    /// constructor empties it, as xUnit makes a new instance for each test.
    /// </summary>
    static readonly List<string> seen = [];

    class Service(string name) : IInitializer, IUpdater, IDestroyer
    {
        public Service() : this("plain") { }
        public void Initialize() => seen.Add(name + " begins");
        public void Update(float deltaTime) => seen.Add($"{name} takes {deltaTime}");
        public void Destroy() => seen.Add(name + " ends");
    }

    sealed class Opener(Element element) : IInitializer
    {
        /// <summary>
        /// Adds a service while the container is still going through its own, so that the change in
        /// mid-run is covered.
        /// </summary>
        public void Initialize() => element.Singleton.Add<Service>("opened");
    }

    sealed class Broken : IInitializer
    {
        public void Initialize() => throw new InvalidOperationException("broken service");
    }

    public sealed class Clerk : Presenter, IInitializer
    {
        protected override void Created() => seen.Add("clerk is made");
        public void Initialize() => seen.Add("clerk begins");
    }

    public ElementTests() => seen.Clear();

    [Fact]
    public void Services_begin_in_their_order_and_one_that_fails_stops_nobody()
    {
        using var world = new World();
        var element = new Element();
        element.Presenter.Add<Clerk>();
        element.Singleton.Add<Broken>();
        element.Singleton.Add<Opener>(element);
        // Before Initialize an update reaches nobody; just the presenter's creation has been
        // noted.
        element.Update(1);
        Assert.Equal(["clerk is made"], seen);

        element.Initialize();
        // The second call changes nothing: no service begins twice and the broken one is logged
        // once. Singletons begin before presenters, although the clerk was added first.
        element.Initialize();
        Assert.Equal(["clerk is made", "opened begins", "clerk begins"], seen);
        Assert.Single(world.Problems);

        seen.Clear();
        element.Update(2);
        element.Destroy();
        element.Update(3);
        Assert.Equal(["opened takes 2", "opened ends"], seen);
        Assert.Null(element.Singleton.Get<Service>());
        Assert.True(element.Presenter.Get<Clerk>() == null);
    }

    [Fact]
    public void A_new_singleton_ends_the_old_one_and_begins_at_once_in_a_running_container()
    {
        using var world = new World();
        var services = new Singletons();
        services.Add<Service>("first");
        services.Add<Service>("second");
        services.Initialize();
        var third = services.Add<Service>("third");
        services.Update(0);
        // The first is ended on replacement without ever having begun, as the container was not
        // running yet. The third comes after Initialize and so begins within Add.
        Assert.Equal(["first ends", "second begins", "second ends", "third begins", "third takes 0"], seen);
        Assert.Same(third, services.Get<Service>());
    }

    [Fact]
    public void A_presenter_is_made_once_on_the_object_that_bears_its_name()
    {
        using var world = new World();
        var home = new SceneObject("home");
        var standing = new SceneObject("Front desk", new SceneObject("hall"));
        var presenters = new Presenters();
        // The standing object is found by name and keeps its parent; home would serve as parent
        // only for a new one. Later calls return the same clerk, whatever name they give.
        var clerk = presenters.Add<Clerk>("Front desk", home);
        Assert.True(clerk.Object == standing && standing.Parent!.Name == "hall");
        Assert.Same(clerk, presenters.Add<Clerk>("another", home));
        Assert.Same(clerk, presenters.Add<Clerk>(home));

        var others = new Presenters();
        // A second container has no clerk of its own, but takes the one already on the object of
        // that name. Without a name the type's name is used, so the last call makes an object
        // "Clerk".
        Assert.True(others.Add<Clerk>("Front desk") == clerk);
        Assert.Equal("Clerk", new Presenters().Add<Clerk>(home).Object.Name);
    }

    [Fact]
    public void A_transient_ends_only_the_one_of_its_name()
    {
        using var world = new World();
        var services = new Transients();
        services.Add<Service>("left", "first");
        var right = services.Add<Service>("right", "second");
        services.Add<Service>("left", "third");
        Assert.Equal(["first ends"], seen);
        Assert.Same(right, services.Get<Service>("right"));

        services.Destroy();
        // Each one ends exactly once, but the order is left open.
        Assert.Equivalent((string[])["first ends", "second ends", "third ends"], seen, strict: true);
        Assert.Null(services.Get<Service>("right"));
    }
}
