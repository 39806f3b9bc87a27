/*
 * Pairs the request for a finished lesson step with Tutorials.FinishStep, which answers it.
 */
namespace WindingKeep.Server;

static partial class RequestBook
{
    static KeyValuePair<string, Entry>[] Training() =>
    [
        Serve(TrainingRequests.FinishLesson, Tutorials.FinishStep),
    ];
}
