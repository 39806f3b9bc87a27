using System.Runtime;
using WindingKeep.Desktop;
using WindingKeep.Engine;

GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
using var data = DataFolder.Open(UserFolder.Path, out var refusal);
if (data is null)
{
    Console.Error.WriteLine(refusal);
    return 1;
}
using var window = GameWindow.Open("Winding Keep");
if (window is null) return 1;
if (args is ["--time-empty-window"])
{
    window.ShowNothing();
    StartTime.Print();
    return 0;
}
using var game = new RunningGame(window, data);
game.Run(untilFirstPicture: args is ["--time-first-picture"]);
return 0;
