/*
 * Records the graphics calls that one frame makes, so that they can be made again without the
 * frame's own code. Of puts the F functions into raylib's exported glad_ variables, runs the frame
 * and puts the driver's addresses back. Meanwhile an F function hands its number to Do, which
 * stores a Call, with a copy of what a pointer leads to, and passes the call on to the driver.
 * Repeat and Parts then walk that list through the static driver table, which Of has filled. The
 * copies live until Dispose, so nothing may be repeated after it.
 */
using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Figures;

/// <summary>
/// The graphics driver's calls of one frame, written down while they are made, to be made again without anything around them.
/// The window library keeps the driver's functions in exported variables; for one frame ours stand there.
/// </summary>
sealed unsafe partial class DriverCalls : IDisposable
{
    // What a call is given besides numbers: how many bytes its pointer leads to, from its arguments.
    enum Data { None, Floats, Matrices, Bytes }

    /// <summary>
    /// Function is the index into both functions and driver. The other six are raw machine words in
    /// the order of the arguments: for glUseProgram just A means something, and the rest is
    /// whatever happened to be passed along, which the driver does not read.
    /// </summary>
    readonly record struct Call(int Function, nint A, nint B, nint C, nint D, nint E, nint F);

    /// <summary>
    /// The position in this table ties everything together: row 6 must point to F6, F6 must pass 6
    /// to Do, and driver[6] holds the real address. Size is the bytes of one element, and
    /// glUniform1iv can go as Floats because an int is 4 bytes wide too. A row fits only a function
    /// that returns nothing and takes at most six integers or pointers, as floats by value travel
    /// in other registers. For Data.None a pointer is kept as a bare number, which is right for
    /// offsets into a bound buffer. Functions without a row still reach the driver but are missing
    /// when the frame is repeated.
    /// </summary>
    static readonly (string Name, Data Data, int Size, nint Ours)[] functions =
    [
        ("glUseProgram", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F0),
        ("glUniform1fv", Data.Floats, 4, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F1),
        ("glUniform2fv", Data.Floats, 8, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F2),
        ("glUniform3fv", Data.Floats, 12, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F3),
        ("glUniform4fv", Data.Floats, 16, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F4),
        ("glUniform1iv", Data.Floats, 4, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F5),
        ("glUniformMatrix4fv", Data.Matrices, 64, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F6),
        ("glUniform1i", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F7),
        ("glBindVertexArray", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F8),
        ("glBindBuffer", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F9),
        ("glBufferSubData", Data.Bytes, 1, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F10),
        ("glDrawElements", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F11),
        ("glDrawArrays", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F12),
        ("glActiveTexture", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F13),
        ("glBindTexture", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F14),
        ("glBindFramebuffer", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F15),
        ("glViewport", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F16),
        ("glScissor", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F17),
        ("glEnable", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F18),
        ("glDisable", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F19),
        ("glDepthMask", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F20),
        ("glCullFace", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F21),
        ("glClear", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F22),
        ("glBlendFunc", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F23),
        ("glBlendFuncSeparate", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F24),
        ("glBlendEquation", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F25),
        ("glBlendEquationSeparate", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F26),
        ("glVertexAttribPointer", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F27),
        ("glEnableVertexAttribArray", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F28),
        ("glFlush", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F29),
        ("glTexParameteri", Data.None, 0, (nint)(delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)&F30),
    ];

    /// <summary>
    /// The driver's own addresses, by the same index as functions. They are zero until Of has run,
    /// and stay here after the variables are restored, since Repeat and Parts call through them.
    /// </summary>
    static readonly nint[] driver = new nint[functions.Length];
    /// <summary>
    /// The F functions are static and get nothing but the driver's arguments, so this is how Do
    /// finds the recording to write to. It is set only while Of runs.
    /// </summary>
    static DriverCalls? writing;

    /// <summary>
    /// In the order in which they were made. The driver keeps state between calls, so a draw means
    /// something only after the binds and uniforms before it.
    /// </summary>
    readonly List<Call> calls = [];
    /// <summary>
    /// Unmanaged blocks that this object owns. The calls hold their bare addresses, which the
    /// garbage collector neither moves nor frees.
    /// </summary>
    readonly List<nint> copies = [];

    /// <summary>
    /// The window must be open, since the variables hold the driver's addresses only from then on.
    /// The frame must not call Of itself: the inner one would take our functions for the driver's,
    /// and Do would then call itself without end. The caller disposes the result.
    /// </summary>
    public static DriverCalls Of(Action frame)
    {
        // Set before the first variable is changed, because Do relies on it from the first call
        // on.
        var made = writing = new();
        nint library = NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null);
        for (int i = 0; i < functions.Length; i++)
        {
            // The export is a variable, not a function: GetExport gives the address of the
            // variable, and one read through it gives the address of the driver's function.
            var place = (nint*)NativeLibrary.GetExport(library, "glad_" + functions[i].Name);
            // Kept before it is overwritten, since both Do and the restoring below need it.
            driver[i] = *place;
            *place = functions[i].Ours;
        }
        // True only while the frame runs, and false afterwards whatever it was before.
        GpuProgram.Repeats = true;
        frame();
        GpuProgram.Repeats = false;
        // From here on the program's calls go straight to the driver again and are no longer
        // written down.
        for (int i = 0; i < functions.Length; i++) *(nint*)NativeLibrary.GetExport(library, "glad_" + functions[i].Name) = driver[i];
        // Only now, as no variable leads to an F function any more.
        writing = null;
        return made;
    }

    /// Makes all calls again and shows the picture.
    public void Repeat()
    {
        // Goes through the saved addresses and not through raylib's variables, so it adds nothing
        // to the list and can be done as often as wanted.
        foreach (var c in calls)
            ((delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)driver[c.Function])(c.A, c.B, c.C, c.D, c.E, c.F);
        // Swapping the buffers is not among the functions written down, so it has to be asked for
        // here.
        Raylib.SwapScreenBuffer();
    }

    /// <summary>
    /// To be called once, when nothing will be repeated any more: the calls still hold the
    /// addresses of the freed blocks, and the list of copies is not emptied.
    /// </summary>
    public void Dispose()
    {
        foreach (nint copy in copies) NativeMemory.Free((void*)copy);
    }

    /// <summary>
    /// What a pointer leads to need only last as long as the call itself, and the caller may reuse
    /// that memory right after it. A repeated call therefore needs bytes of its own.
    /// </summary>
    nint Copy(nint data, nint size)
    {
        var copy = NativeMemory.Alloc((nuint)size);
        Buffer.MemoryCopy((void*)data, copy, size, size);
        copies.Add((nint)copy);
        return (nint)copy;
    }

    // Numbers and pointers travel in the same registers, so one form serves all functions.
    static void Do(int f, nint a, nint b, nint c, nint d, nint e, nint g)
    {
        var (_, data, size, _) = functions[f];
        var w = writing!;
        // Where the pointer and the count stand depends on the function. For glUniform3fv b is the
        // count and c the pointer, so 2 vectors make 2 * 12 = 24 bytes; glUniformMatrix4fv has a
        // flag in between, so its pointer is d; glBufferSubData gives its length in bytes as c.
        // The count is cast to int because it is a 32-bit argument and the upper half of its
        // register may hold anything. Only the list gets the copy: the driver is given the
        // caller's pointer below.
        w.calls.Add(data switch
        {
            Data.Floats => new(f, a, b, w.Copy(c, (int)b * size), d, e, g),
            Data.Matrices => new(f, a, b, c, w.Copy(d, (int)b * size), e, g),
            Data.Bytes => new(f, a, b, c, w.Copy(d, c), e, g),
            _ => new(f, a, b, c, d, e, g),
        });
        ((delegate* unmanaged<nint, nint, nint, nint, nint, nint, void>)driver[f])(a, b, c, d, e, g);
    }

    /// <summary>
    /// A plain function address cannot carry a number with it, so there is one method for each row,
    /// and they differ only in the index they pass. Native code calls them, so no exception may
    /// leave them.
    /// </summary>
    [UnmanagedCallersOnly] static void F0(nint a, nint b, nint c, nint d, nint e, nint g) => Do(0, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F1(nint a, nint b, nint c, nint d, nint e, nint g) => Do(1, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F2(nint a, nint b, nint c, nint d, nint e, nint g) => Do(2, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F3(nint a, nint b, nint c, nint d, nint e, nint g) => Do(3, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F4(nint a, nint b, nint c, nint d, nint e, nint g) => Do(4, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F5(nint a, nint b, nint c, nint d, nint e, nint g) => Do(5, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F6(nint a, nint b, nint c, nint d, nint e, nint g) => Do(6, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F7(nint a, nint b, nint c, nint d, nint e, nint g) => Do(7, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F8(nint a, nint b, nint c, nint d, nint e, nint g) => Do(8, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F9(nint a, nint b, nint c, nint d, nint e, nint g) => Do(9, a, b, c, d, e, g);
    /// <summary>
    /// Vertex data passes here, and Do copies as many bytes as the third argument says.
    /// </summary>
    [UnmanagedCallersOnly] static void F10(nint a, nint b, nint c, nint d, nint e, nint g) => Do(10, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F11(nint a, nint b, nint c, nint d, nint e, nint g) => Do(11, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F12(nint a, nint b, nint c, nint d, nint e, nint g) => Do(12, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F13(nint a, nint b, nint c, nint d, nint e, nint g) => Do(13, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F14(nint a, nint b, nint c, nint d, nint e, nint g) => Do(14, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F15(nint a, nint b, nint c, nint d, nint e, nint g) => Do(15, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F16(nint a, nint b, nint c, nint d, nint e, nint g) => Do(16, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F17(nint a, nint b, nint c, nint d, nint e, nint g) => Do(17, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F18(nint a, nint b, nint c, nint d, nint e, nint g) => Do(18, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F19(nint a, nint b, nint c, nint d, nint e, nint g) => Do(19, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F20(nint a, nint b, nint c, nint d, nint e, nint g) => Do(20, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F21(nint a, nint b, nint c, nint d, nint e, nint g) => Do(21, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F22(nint a, nint b, nint c, nint d, nint e, nint g) => Do(22, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F23(nint a, nint b, nint c, nint d, nint e, nint g) => Do(23, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F24(nint a, nint b, nint c, nint d, nint e, nint g) => Do(24, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F25(nint a, nint b, nint c, nint d, nint e, nint g) => Do(25, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F26(nint a, nint b, nint c, nint d, nint e, nint g) => Do(26, a, b, c, d, e, g);
    /// <summary>
    /// glVertexAttribPointer needs all six arguments, which is why the common form has that many.
    /// </summary>
    [UnmanagedCallersOnly] static void F27(nint a, nint b, nint c, nint d, nint e, nint g) => Do(27, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F28(nint a, nint b, nint c, nint d, nint e, nint g) => Do(28, a, b, c, d, e, g);
    [UnmanagedCallersOnly] static void F29(nint a, nint b, nint c, nint d, nint e, nint g) => Do(29, a, b, c, d, e, g);
    /// <summary>
    /// A new row in functions goes to the end and needs the next F with the next number.
    /// </summary>
    [UnmanagedCallersOnly] static void F30(nint a, nint b, nint c, nint d, nint e, nint g) => Do(30, a, b, c, d, e, g);
}
