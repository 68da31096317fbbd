using System;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Threading;
using static Raylib_cs.Raylib;

namespace Engine;

/// The loudspeakers. Without any, or if they go away, the game stays silent and goes on.
public static unsafe partial class SoundDevice
{
    static readonly Lock gate = new();
    static bool wanted, hasFailed;

    [LibraryImport("libasound.so.2")] private static partial int snd_lib_error_set_handler(delegate* unmanaged[Cdecl]<void> handler);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore() { }

    /// Looks for a device, on a thread of its own, since sound servers can keep one waiting.
    public static void Open()
    {
        if (wanted) return;
        wanted = true;
        NativeLog.Open();
        new Thread(Start) { IsBackground = true, Name = "Sound" }.Start();
    }

    /// Gives the device back; one that does not answer is left behind.
    public static void Close()
    {
        if (!wanted) return;
        wanted = false;
        Audio.HasDevice = false;
        var thread = new Thread(Stop) { IsBackground = true, Name = "Sound" };
        thread.Start();
        thread.Join(1000);
    }

    static void Start()
    {
        lock (gate)
        {
            if (!wanted) return;
            if (OperatingSystem.IsLinux())
                try
                {
                    snd_lib_error_set_handler(&Ignore); // it would fill the terminal where there is no sound card
                }
                catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
                {
                    // Then nothing will be written either.
                }
            InitAudioDevice();
            if (!IsAudioDeviceReady())
            {
                Log.Warn("No sound device: the game stays silent.");
                return;
            }
            AttachAudioMixedProcessor(&Mix);
            Audio.HasDevice = wanted;
        }
    }

    static void Stop()
    {
        lock (gate)
        {
            if (!IsAudioDeviceReady()) return;
            DetachAudioMixedProcessor(&Mix);
            CloseAudioDevice();
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Mix(void* buffer, uint frames)
    {
        try
        {
            Audio.Mixer.Mix(new Span<float>(buffer, (int)frames * 2), NativeLog.SampleRate);
        }
        catch (Exception e)
        {
            // Thrown on, it would end the process; a moment of silence does not. The next moment may fail, too: once is enough to know it.
            if (!hasFailed) Log.Error(e);
            hasFailed = true;
        }
    }
}
