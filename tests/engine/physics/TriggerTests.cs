/*
 * Checks when a trigger tells of colliders that enter or leave it, mostly ones that code moves or
 * switches. Make gives each trigger a Guard that writes to the shared news list; Expect runs one
 * frame, compares the list exactly, order included, and empties it for the next step.
 */
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Physical;

public sealed class TriggerTests : CleanWorld
{
    readonly List<string> news = [];

    sealed class Guard : Component
    {
        public List<string> News;
        protected override void TriggerEntered(Collider other) => News.Add("+" + other.Object.Name);
        protected override void TriggerLeft(Collider other) => News.Add("-" + other.Object.Name);
    }

    T Make<T>(string name, string layer, Vector3 at, bool trigger = false) where T : Collider, new()
    {
        var o = new SceneObject(name) { Layer = Layers.Number(layer), Position = at };
        var collider = o.Add<T>();
        collider.Trigger = trigger;
        // Guard has no list of its own, so it must get this one before a frame can bring it news.
        if (trigger) o.Add<Guard>().News = news;
        return collider;
    }

    /// <summary>
    /// Called with no names, it demands that nothing was told in that frame.
    /// </summary>
    void Expect(params string[] told)
    {
        world.Frames();
        Assert.Equal(told, news);
        news.Clear();
    }

    [Fact]
    public void Whoever_is_moved_by_code_is_noticed()
    {
        // The wall stands inside the volume from the start, yet no line below expects news of it.
        Make<BoxCollider>("Wall", "LevelObject", default);
        var volume = Make<BoxCollider>("Volume", "Default", default, trigger: true);
        var soldier = Make<CharacterCollider>("Soldier", "Character", new(5, 0, 0));
        Expect();
        soldier.Object.Position = default;
        Expect("+Soldier");
        Expect();
        // Switching off counts as leaving and switching on as entering, though nothing has moved.
        soldier.Enabled = false;
        Expect("-Soldier");
        soldier.Enabled = true;
        Expect("+Soldier");
        soldier.Object.Position = new(5, 0, 0);
        Expect("-Soldier");
        volume.Object.SetParent(soldier.Object, Keep.Nothing);   // an attack box moves with its owner
        Expect("+Soldier");
        // The volume is now a child and goes with its owner, so nobody is left to tell of his
        // leaving.
        soldier.Object.DestroyNow();
        Expect();
    }

    [Fact]
    public void Switching_a_trigger_on_counts_who_is_inside_already()
    {
        var volume = Make<SphereCollider>("Volume", "Default", default, trigger: true);
        volume.Enabled = false;
        Make<CharacterCollider>("First", "Character", default);
        var second = Make<BoxCollider>("Second", "CharacterHitBox", default);
        Expect();
        volume.Enabled = true;
        Expect("+First", "+Second");
        // A trigger that is switched off itself tells of no one leaving, but it counts afresh when
        // it comes back.
        volume.Enabled = false;
        Expect();
        second.Object.Active = false;
        volume.Enabled = true;
        Expect("+First");
        volume.Radius = 30;
        Make<CharacterCollider>("Far", "Character", new(25, 0, 0));
        // First is still inside and is not told again; only the newcomer is.
        Expect("+Far");
    }

    [Fact]
    public void A_falling_bomb_notices_the_ground()
    {
        var floor = Make<BoxCollider>("Floor", "Floor", default);
        floor.Size = new(20, 1, 20);
        var bomb = Make<SphereCollider>("Bomb", "Projectile", new(0, 3, 0), trigger: true);
        // The floor's top is at 0.5 and the bomb's radius is 0.5, so they meet at height 1. Steps
        // of 0.2 from 3 arrive there after ten and are clearly inside at 0.8 after eleven; the
        // loop ends at the first news.
        for (int i = 0; i < 20 && news.Count == 0; i++)
        {
            bomb.Object.Position -= Vector3.UnitY * .2f;
            world.Frames();
        }
        Assert.Equal(["+Floor"], news);
        Assert.InRange(bomb.Object.Position.Y, .79f, 1);
    }
}
