/*
 * Keeps the player's music and sound switches, stores them on the device and applies them to the
 * engine's audio. Changing a switch has no effect on what is heard until ApplySoundAndMusicSetting
 * runs, and it isn't kept until SaveSoundAndMusicSetting does.
 */
namespace Tarvik.GUI;

public sealed partial class GUIManager
{
    const float MusicVolume = 0.6f, FadeInSeconds = 2, FadeOutSeconds = 1;
    const string MenuMusic = "menu";

    public bool MusicEnable { get; set; } = true;
    public bool SoundEnable { get; set; } = true;

    public void LoadSoundAndMusicSetting()
    {
        MusicEnable = World.Settings.GetInt("MusicEnable", 1) == 1;
        SoundEnable = World.Settings.GetInt("SoundEnable", 1) == 1;
    }

    public void SaveSoundAndMusicSetting()
    {
        World.Settings.Set("MusicEnable", MusicEnable ? 1 : 0);
        World.Settings.Set("SoundEnable", SoundEnable ? 1 : 0);
    }

    /// <summary>
    /// Music that is switched off stops at once, without a fade. Switched on, it starts here only
    /// on the main screen; elsewhere SetScreen starts it on the way to the menu.
    /// </summary>
    public void ApplySoundAndMusicSetting()
    {
        if (!MusicEnable) World.Sounds.StopMusic(0);
        else if (CurrentScreen == Main) StartFadeInMusic();
        ApplySoundSwitch();
    }

    void ApplySoundSwitch() => World.Sounds.Volume = SoundEnable ? 1 : 0;

    public void StartFadeInMusic()
    {
        if (!MusicEnable) return;
        World.Sounds.MusicVolume = MusicVolume;
        World.Sounds.PlayMusic(MenuMusic, FadeInSeconds);
    }

    public void StartFadeOutMusic()
    {
        if (MusicEnable) World.Sounds.StopMusic(FadeOutSeconds);
    }

    public void MuteAudio() => World.Sounds.Volume = 0;

    /// <summary>
    /// Goes back to the player's switch instead of full volume, so sound that was switched off
    /// stays silent.
    /// </summary>
    public void UnmuteAudio() => ApplySoundSwitch();

    /// <summary>Plays a sound of the interface. An unknown name is silent.</summary>
    public void PlaySound(string clipName) => QuarnTools.PlaySound(clipName);
}
