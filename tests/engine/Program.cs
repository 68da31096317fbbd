/*
 * Hands the arguments to the test runner unless the first is "watch". Then it builds the proving
 * ground and either runs it in a window, anew after each run until the window is closed, or draws
 * it once into a folder. A missing device ends it with code 1.
 */
using System;
using System.IO;
using Engine;
using Engine.Tests.Proving;
using Xunit.Runner.InProc.SystemConsole;

// The tests, or  watch [FOLDER]: the proving ground in a window, or ten pictures a second of it in a folder.
if (args is not ["watch", ..]) return await ConsoleRunner.Run(args);
GameArt.Install();
try
{
    Window.Open("Proving ground", hidden: args.Length > 1);
    SoundDevice.Open();
    do
    {
        Statics.Reset();
        Loop.Install();
        var ground = ProvingGround.Build();
        ground.Object.Add<Caption>();
        if (args.Length > 1) Draw(ground, args[1]);
        else new DesktopApplication().Run();
    } while (args.Length == 1 && !Window.CloseRequested);
    return 0;
}
catch (MissingDevice problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
finally
{
    SoundDevice.Close();
    Window.Close();
}

static void Draw(ProvingGround ground, string folder)
{
    Loop.Step();
    Scenery.Finish();
    // Frames 0, 6 and 12 become 000.png, 001.png and 002.png.
    for (int frame = 0; !ground.Done; frame++)
    {
        if (frame % 6 == 0) Window.SaveScreenshot(Path.Combine(folder, $"{frame / 6:000}.png"));
        Loop.Step();
    }
    foreach (var fault in ground.Faults) Console.WriteLine(fault);
}
