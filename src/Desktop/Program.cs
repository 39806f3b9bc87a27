/*
 * Locks the data folder, opens the window and runs one game in it; exit code 1 means that the
 * folder or the window was refused.
 */
using System.Runtime;
using WindingKeep.Desktop;

GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
NativeMemory.GiveBackImages();
using var data = DataFolder.Open(UserFolder.Path, out var refusal);
if (data is null)
{
    Console.Error.WriteLine(refusal);
    return 1;
}
Complaints.Keep(data.Path);
TitleWork.Begin();
using var window = GameWindow.Open("Winding Keep");
if (window is null) return 1;
UserLanguage.Tell();
if (args is ["--time-empty-window"])
{
    window.ShowNothing();
    StartTime.Print();
    return 0;
}
// Declared last and so disposed first: it saves while the window is open and the folder locked.
using var game = new RunningGame(window, data);
game.Run(args switch
{
    ["--time-first-picture"] => static () => true,
    ["--time-main-screen"] => static () => GameClient.Instance is { isLoginSuccessfully: true },
    _ => null,
});
return 0;
