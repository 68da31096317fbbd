using System;

namespace Engine;

/// Everything that stands still.
sealed partial class WorldDrawer
{
    /// Metres that put a remote block behind all others.
    const float Remoteness = 1000;

    SceneryBlock[] seen = new SceneryBlock[64];
    float[] distances = new float[64];

    /// Near blocks before far ones; within that the sunny and the shady faces apart, as each kind has its own shader.
    void DrawScenery(SceneryLook scenery, in CameraView view, Atmosphere? air)
    {
        int count = ListSeen(scenery, view);
        for (int kind = 0; kind < programs.Scenery.Length; kind++)
        {
            GpuProgram? program = null;
            bool near = kind < 2, sunny = kind % 2 == 0;
            for (int i = 0; i < count; i++)
            {
                if ((distances[i] < Quality.FineTo) != near || seen[i].Sunny != sunny) continue;
                var version = near ? seen[i].Near : distances[i] < Quality.ShownTo * view.Zoom ? seen[i].Far : seen[i].Distant;
                if (version.Count == 0) continue;
                program = UseLit(programs.Scenery[kind], seen[i].Bounds, program, view, air);
                foreach (var mesh in version) GpuMesh.Draw(mesh.Mesh);
            }
            // Lets a software renderer fill the large faces while the many small ones are prepared: a fifth of the frame's time.
            if (program != null) GpuCalls.Flush();
        }
    }

    /// The nearest first. Returns their number.
    int ListSeen(SceneryLook scenery, in CameraView view)
    {
        int count = 0;
        foreach (var block in scenery.Blocks)
        {
            if (!view.Sees(block.Bounds)) continue;
            if (count == seen.Length)
            {
                Array.Resize(ref seen, count * 2);
                Array.Resize(ref distances, count * 2);
            }
            distances[count] = block.Square.Distance(view.Eye) + (block.Remote ? Remoteness : 0);
            seen[count++] = block;
        }
        Array.Sort(distances, seen, 0, count);
        return count;
    }

    /// The ground comes last, as most of it is hidden.
    void DrawGround(SceneryLook scenery, in CameraView view, Atmosphere? air)
    {
        var sky = SkyOf(air);
        foreach (var block in scenery.Ground)
        {
            if (!view.Sees(block.Bounds)) continue;
            var program = UseLit(programs.Ground[block.Sunny ? 0 : 1], block.Bounds, null, view, air);
            program.Set("skyTop", sky.Top);
            program.Set("skyLow", sky.Low);
            foreach (var mesh in block.Near) GpuMesh.Draw(mesh.Mesh);
        }
    }
}
