using System.Numerics;

namespace Game.Tests;

public sealed class GazeTests
{
    /// In the lobby and in pictures of groups he stands turned away in any way that his clip or the player has him.
    [Theory, InlineData(0, 0), InlineData(35, 0), InlineData(-35, 0), InlineData(0, .5f)]
    public void On_a_stage_he_looks_at_the_viewer(float turned, float higher)
    {
        using var client = new Client();
        var viewer = new SceneObject("Viewer") { Tag = "MainCamera", Position = new(0, 1.6f + higher, 3) }.Add<Camera>().Object;
        var man = Scene.Create(Assets.Get<SceneObject>("Body/Human")!, Vector3.Zero, Quaternion.Identity);
        man.Euler = new(0, turned, 0);
        var soldier = man.Add<Soldier>();
        man.Add<Animator>().Graph = Assets.Get<AnimatorGraph>("Animator/Lobby_pc");
        soldier.StepOnStage();
        client.Frames(10);
        var head = soldier.Bones[(int)Bone.Head];
        float cosine = Vector3.Dot(Vector3.Normalize(viewer.Position - head.Position), Vector3.Transform(Vector3.UnitZ, head.Rotation));
        Assert.True(cosine > .97f, $"His face is {MathF.Acos(cosine) * 180 / MathF.PI:0}° off.");
    }
}
