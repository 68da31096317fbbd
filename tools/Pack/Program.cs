/*
 * Runs one of two commands: "light" bakes the light of the levels, two plain arguments check the
 * content and pack it. The exit code is 2 for wrong arguments, 1 when the content has errors, else
 * 0. Errors keep the packer from running.
 */
using System;
using System.Diagnostics;
using Pack;

if (args is ["light", var source, var baked, .. var copies])
{
    Light.Bake(source, baked, copies is [var copy] ? copy : "");
    return 0;
}
if (args.Length != 2)
{
    Console.Error.WriteLine("""
        Pack CONTENT OUTPUT              checks all content, then packs it into bundles with their control files
        Pack light CONTENT BAKED [COPY]  casts the light of all levels that BAKED lacks; COPY gets what is needed, and no more
        """);
    return 2;
}
var time = Stopwatch.StartNew();
var content = new ContentTree(args[0]);
TextTable.Join(content);
// Swaps files within the content itself, so it must come before the packer reads them.
RowTable.Convert(content);
ContentCheck.Run(content);
if (content.Errors.Count == 0) Packer.Write(content, args[1]);
foreach (var error in content.Errors) Console.Error.WriteLine(error);
if (content.Errors.Count > 0) return 1;
Console.WriteLine($"Packed {content.Bundles.Count} bundles in {time.ElapsedMilliseconds} ms.");
return 0;
