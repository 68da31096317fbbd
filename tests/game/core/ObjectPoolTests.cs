/*
 * Checks two kinds of pool for scene objects. The named pools make copies in blocks and take them
 * back through Despawn; the shell pool finds copies that have become inactive and lends them
 * again. Templates carry a witness component, by which Copies counts what exists in the scene,
 * hidden copies included.
 */
using System.Numerics;

namespace Game.Tests;

public class ObjectPoolTests
{
    static int Copies(string name) => Scene.All<Witness>(hidden: true).FindAll(w => w.Object.Name == name + "(Clone)").Count;

    static SceneObject Template(string name)
    {
        var template = SceneObject.NewTemplate(name);
        template.Add<Witness>();
        return template;
    }

    [Fact]
    public void A_pool_hands_out_what_came_back_last_and_grows_by_blocks()
    {
        using var world = new World();
        var parent = new SceneObject("shots") { Position = new(5, 0, 0) };
        var pools = new GameObjectPoolManager();
        pools.RegistGameObjectPool("Bullet", Template("Bullet"), parent, 2, 3);
        // The name is taken, so this second registration is ignored and no copy of Other is made.
        pools.RegistGameObjectPool("Bullet", Template("Other"), null, 9, 9);
        pools.RegistGameObjectPool("None", null, null, 1, 1);
        SceneObject Spawn() => pools.Spawn("Bullet", new(1, 2, 3), Quaternion.Identity)!;
        Assert.Equal((2, 0), (Copies("Bullet"), Copies("Other")));
        var first = Spawn();
        var second = Spawn();
        // The spawn position counts from the parent: (5, 0, 0) + (1, 2, 3) = (6, 2, 3).
        Assert.True(first.ActiveInTree && first.Position == new Vector3(6, 2, 3));
        pools.Despawn("Bullet", first);
        Assert.False(first.Active);
        Assert.True(Spawn() == first);
        // Both copies are out again, so this call adds a block of three: 2 + 3 = 5.
        Spawn();
        Assert.Equal(5, Copies("Bullet"));
        Assert.True(pools.Spawn("None", default, Quaternion.Identity) == null);

        pools.DestroyAll();
        // With its pool gone, a copy that comes back is destroyed instead of kept. Three were out,
        // so two remain.
        pools.Despawn("Bullet", second);
        pools.Despawn("Bullet", null);
        world.Frames();
        Assert.True(second == null && first != null);
        Assert.Equal(2, Copies("Bullet"));   // those that are handed out
        Assert.True(pools.Spawn("Bullet", default, Quaternion.Identity) == null);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void A_pool_that_does_not_grow_runs_dry_and_copies_that_went_with_their_parent_are_passed_over()
    {
        using var world = new World();
        var parent = new SceneObject("wall");
        // Two copies and no growth: one dies with the wall's child, the other is handed out, and
        // then the answer is null.
        var pool = new GameObjectPool(Template("Hole"), parent, 2, 0);
        parent.Children[1].DestroyNow();
        Assert.True(pool.Spawn(default, Quaternion.Identity) != null);
        Assert.True(pool.Spawn(default, Quaternion.Identity) == null);
    }

    [Fact]
    public void Shells_free_themselves_by_hiding_some_time_after_they_were_shown()
    {
        using var world = new World();
        var shell = Template("Shell");
        shell.Add<ObjectPoolActive>().particleObj = shell.Add<Particles>();
        var manager = new SceneObject("shells").Add<ObjectPoolManager>();
        Assert.True(manager.GetPooledObject() == null);
        manager.SetPooledObject(shell);
        var first = manager.GetPooledObject()!;
        first.Active = true;
        // A shell counts as taken once it is active, not when it is handed out; until then the
        // same one is returned again.
        Assert.True(manager.GetPooledObject() != first);
        Assert.True(manager.GetPooledObject() == manager.pooledObjects[1]);

        world.Frames(50);
        // Hiding and showing starts the time afresh. Then 148 frames of .02 s make 2.96 s and
        // three more 3.02 s, so the shell hides at about 3 s; without the new start it would have
        // gone long before.
        first.Active = false;
        first.Active = true;
        world.Frames(148);
        Assert.True(first.Active);
        world.Frames(3);
        Assert.False(first.Active);
        Assert.Equal(0, first.Get<Particles>()!.Time);
        Assert.True(manager.GetPooledObject() == first);

        manager.Object.Destroy();
        world.Frames(2);
        Assert.Equal(0, Copies("Shell"));
    }
}
