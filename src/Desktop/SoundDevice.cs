/*
 * Opens a stereo stream of floats that SDL fills by calling back into a Mixer. If sound is
 * unlikely or the stream can't be opened, mixer stays null and Player hands out a silent player
 * instead. Otherwise SDL calls the static Feed, which finds this object through the handle and
 * passes on the mixer's samples.
 */
using System.Runtime.InteropServices;
using System.Runtime.CompilerServices;
using SDL;

namespace WindingKeep.Desktop;

/// <summary>Plays the sounds of the game on the system's sound device. Without one the game is silent and no sounds are rendered.</summary>
sealed unsafe class SoundDevice : IDisposable
{
    readonly Mixer? mixer;
    readonly SDL_AudioStream* stream;
    GCHandle self;
    float[] buffer = new float[4096];

    public SoundDevice(Resources resources, RandomSource random)
    {
        if (!IsLikely() || !SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        var bank = new SoundBank(resources);
        mixer = new Mixer(bank, random);
        // SDL hands the callback only a pointer-sized value. The handle turns it back into this
        // object and keeps the object from being collected.
        self = GCHandle.Alloc(this);
        var wanted = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Synth.Rate };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wanted, &Feed, GCHandle.ToIntPtr(self));
        if (stream is null)
        {
            mixer = null;
            return;
        }
        bank.RenderInBackground("menu");
        // The device opens paused, so no samples are asked for before this call.
        SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>False on a Linux machine without any sign of sound. Opening its device would fill the terminal with error messages.</summary>
    static bool IsLikely()
    {
        if (!OperatingSystem.IsLinux()) return true;
        var sockets = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/nowhere";
        return Directory.Exists("/dev/snd") || File.Exists(sockets + "/pulse/native") || File.Exists(sockets + "/pipewire-0")
            || Environment.GetEnvironmentVariable("PULSE_SERVER") is not null || Environment.GetEnvironmentVariable("SDL_AUDIO_DRIVER") is not null;
    }

    public ISoundPlayer Player => mixer is null ? new SilentPlayer() : mixer;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint user, SDL_AudioStream* stream, int additional, int total)
    {
        // SDL counts bytes: 4096 of them are 1024 floats, or 512 for each of the two channels.
        if (additional > 0 && GCHandle.FromIntPtr(user).Target is SoundDevice device) device.Feed(stream, additional / sizeof(float));
    }

    void Feed(SDL_AudioStream* to, int samples)
    {
        // The buffer grows but never shrinks, so repeated requests of one size allocate nothing.
        if (samples > buffer.Length) buffer = new float[samples];
        var wanted = buffer.AsSpan(0, samples);
        mixer!.Fill(wanted);
        fixed (float* start = wanted) SDL_PutAudioStreamData(to, (nint)start, samples * sizeof(float));
    }

    public void Dispose()
    {
        // The stream goes first, because its callback needs the handle until it ends.
        if (stream is not null) SDL_DestroyAudioStream(stream);
        if (self.IsAllocated) self.Free();
    }
}
